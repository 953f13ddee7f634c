import { useEffect, useRef } from 'react'
import { type SaleGlobalState, useChosen } from '../../../saleGlobal_store/store'
import { useForm } from '../../../toolkit/form/form'

interface Props {
  readonly field: string
  readonly text: (chosen: SaleGlobalState) => string
}

/** Writes into a field what is chosen on other screens, unless the user has put something of his own there. */
export function FollowChoice({ field, text }: Props) {
  const { formKey } = useForm()
  const chosen = useChosen(text)
  const written = useRef(chosen)
  useEffect(() => {
    if (!chosen) return
    const value = formKey.field(field)?.value
    if (value === '' || value === written.current) formKey.set(field, chosen)
    written.current = chosen
  }, [chosen, field, formKey])
  return null
}
