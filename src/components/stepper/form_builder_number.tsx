import { useState } from 'react'
import type { Check } from '../../toolkit/form/checks'
import { Form, useForm, useIsInForm } from '../../toolkit/form/form'
import { FormField } from '../../toolkit/form/form_field'
import { FormKey } from '../../toolkit/form/form_key'
import { ZuStepper } from './zu_stepper'

interface Props {
  /** The field's name in the form. */
  readonly attribute: string
  readonly label?: string
  readonly initialValue?: number
  /** The plus button stops here. */
  readonly max?: number
  /** More than this is refused, in the words of the `saleType`. */
  readonly budget?: number
  readonly saleType?: '配货' | '采购'
  readonly readOnly?: boolean
  readonly onChanged?: (quantity: number) => void
}

/** The quantity of an order line. An emptied box counts as 0. It also stands alone, outside of any form. */
export function FormBuilderNumber(props: Props) {
  const isInForm = useIsInForm()
  const [ownForm] = useState(() => new FormKey())
  const field = <QuantityField {...props} />
  return isInForm ? field : <Form formKey={ownForm}>{field}</Form>
}

function QuantityField(props: Props) {
  const { attribute, label, initialValue, max, budget, saleType, readOnly, onChanged } = props
  const { initial } = useForm()
  const validateNumberSize: Check = (value) =>
    saleType && budget !== undefined && Number(value) > budget ? `${saleType}数量超额` : undefined
  return (
    <FormField
      name={attribute}
      startsAnew
      label={label}
      initial={initialValue ?? initial?.[attribute] ?? 0}
      checks={[validateNumberSize]}
    >
      <ZuStepper max={max} emptyValue={0} disabled={readOnly} onChange={(quantity) => onChanged?.(quantity ?? 0)} />
    </FormField>
  )
}
