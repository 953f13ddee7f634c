import { useEffect, useRef } from 'react'
import { type SaleGlobalState, useChosen } from '../../../saleGlobal_store/store'
import { useForm } from '../../../toolkit/form/form'

interface Props {
  readonly field: string
  readonly text: (chosen: SaleGlobalState) => string
  /** What the user has typed belongs to what was chosen then: another choice takes its place. */
  readonly replacesTyped?: boolean
}

/** Writes into a field what is chosen on other screens. What the user has put there himself stays, unless told otherwise. */
export function FollowChoice({ field, text, replacesTyped }: Props) {
  const { formKey } = useForm()
  const chosen = useChosen(text)
  const written = useRef(chosen)
  useEffect(() => {
    if (!chosen) return
    const value = formKey.field(field)?.value
    const isOutdated = replacesTyped && chosen !== written.current
    if (isOutdated || value === '' || value === written.current) formKey.set(field, chosen)
    written.current = chosen
  }, [chosen, field, formKey, replacesTyped])
  return null
}
