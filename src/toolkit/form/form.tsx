import { createContext, type ReactNode, useContext, useEffect, useLayoutEffect, useRef } from 'react'
import type { FormKey } from './form_key'

interface FormContent {
  readonly formKey: Omit<FormKey, 'values'>
  /** By field name, what a field without an initial value of its own starts from. */
  readonly initial?: Readonly<Record<string, unknown>>
  readonly disabled?: boolean
}

interface Props extends FormContent {
  readonly className?: string
  readonly children: ReactNode
}

export function Form({ formKey, initial, disabled, className, children }: Props) {
  const form = useRef<HTMLFormElement>(null)
  useLayoutEffect(() => formKey.connect((ids) => revealFirst(form.current!, ids)), [formKey])
  useEffect(() => {
    // The keyboard takes half of the screen, perhaps the half with the field that it writes into.
    const screen = new ResizeObserver(() => reveal(form.current!.querySelector('[data-field]:focus-within')))
    screen.observe(document.documentElement)
    return () => screen.disconnect()
  }, [])
  // The browser would offer what was once typed into other records, perhaps by another user of the phone.
  return (
    <form ref={form} className={className} autoComplete="off" noValidate onSubmit={(event) => event.preventDefault()}>
      <FormContext value={{ formKey, initial, disabled }}>{children}</FormContext>
    </form>
  )
}

const FormContext = createContext<FormContent | undefined>(undefined)

export const useIsInForm = () => useContext(FormContext) !== undefined

export function useForm() {
  const form = useContext(FormContext)
  if (!form) throw new Error('A form field stands outside of any form')
  return form
}

/** The text field right below another one. What else stands between wants the user's finger, not the keyboard. */
export function textFieldAfter(element: HTMLElement): HTMLInputElement | HTMLTextAreaElement | null | undefined {
  const fields = [...(element.closest('form')?.querySelectorAll('[data-field]') ?? [])]
  const next = fields[fields.findIndex((field) => field.contains(element)) + 1]
  return next?.querySelector<HTMLInputElement | HTMLTextAreaElement>('[enterkeyhint]')
}

function revealFirst(form: HTMLFormElement, ids: ReadonlySet<string>) {
  const fields = [...form.querySelectorAll<HTMLElement>('[data-field]')]
  const first = fields.find((field) => ids.has(field.dataset.field!))
  first?.querySelector<HTMLElement>('input, textarea, button, [tabindex]')?.focus({ preventScroll: true })
  reveal(first)
}

/** The field with its label and its message. */
const reveal = (field: Element | null | undefined) => field?.scrollIntoView({ block: 'nearest' })
