import type { Check } from '../../toolkit/form/checks'
import { useForm } from '../../toolkit/form/form'
import { FormField } from '../../toolkit/form/form_field'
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
  readonly size?: number
  readonly readOnly?: boolean
  readonly validators?: readonly Check[]
  readonly onChanged?: (quantity: number) => void
}

/** The quantity of an order line. An emptied box counts as 0. */
export function FormBuilderNumber(props: Props) {
  const { attribute, label, initialValue, max, budget, saleType, size, readOnly, validators = [], onChanged } = props
  const { initial } = useForm()
  const validateNumberSize: Check = (value) =>
    saleType && budget !== undefined && Number(value) > budget ? `${saleType}数量超额` : undefined
  return (
    <FormField
      name={attribute}
      label={label}
      initial={initialValue ?? initial?.[attribute] ?? 0}
      checks={[...validators, validateNumberSize]}
    >
      <ZuStepper
        max={max}
        size={size}
        emptyValue={0}
        disabled={readOnly}
        onChange={(quantity) => onChanged?.(quantity ?? 0)}
      />
    </FormField>
  )
}
