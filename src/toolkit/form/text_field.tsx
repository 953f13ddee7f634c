import {
  type AllHTMLAttributes,
  type FocusEvent,
  type KeyboardEvent,
  type Ref,
  type SyntheticEvent,
  useRef,
  useState,
} from 'react'
import { textFieldAfter } from './form'
import type { Control } from './form_field'
import { applyRules, isEnter, type TextRules } from './text_edit'
import styles from './text_field.module.css'

type Element = HTMLInputElement | HTMLTextAreaElement
type Native = 'placeholder' | 'inputMode' | 'enterKeyHint' | 'autoComplete' | 'autoCapitalize' | 'aria-label'

interface Props extends Control<string>, TextRules, Pick<AllHTMLAttributes<Element>, Native> {
  readonly type?: 'text' | 'password'
  /** Makes a field of several lines, at least so many, that grows with its text. */
  readonly rows?: number
  /** Reaches a field of one line. */
  readonly ref?: Ref<HTMLInputElement>
  /** The keyboard's key ends the entry: the keyboard closes, then this runs. */
  readonly onDone?: () => void
}

export function TextField(props: Props) {
  const { value = '', onChange, type, rows, filter, maxLength, ref, onDone, ...native } = props
  const text = String(value) // a record from the server may hold a number
  const [composed, setComposed] = useState<string>()
  /** What the last edit left, if it did not fit. */
  const [cut, setCut] = useState<string>()
  const tapsThatReplace = useTapsThatReplace()

  // While an input method composes, the rules hold for the owner only: a changed field would break the composition.
  function edit(element: Element, isComposing: boolean) {
    const typed = element.value
    const allowed = applyRules(typed, element.selectionEnd ?? typed.length, text, { filter, maxLength })
    setComposed(isComposing ? typed : undefined)
    setCut(allowed.isCut && !isComposing ? allowed.text : undefined)
    if (!isComposing && allowed.text !== typed) {
      element.value = allowed.text
      element.setSelectionRange(allowed.caret, allowed.caret)
    }
    if (allowed.text !== text) onChange?.(allowed.text)
  }

  // Without orders of its own the key goes through a form from field to field.
  const goesOn = rows === undefined && !onDone && !native.enterKeyHint
  const takesLines = rows !== undefined && !onDone && native.enterKeyHint !== 'done'
  function pressKey(event: KeyboardEvent<Element>) {
    if (!isEnter(event) || takesLines) return
    event.preventDefault()
    const following = goesOn && textFieldAfter(event.currentTarget)
    if (!following) {
      event.currentTarget.blur()
      return onDone?.()
    }
    following.focus()
    if (isNumber(following)) selectAll(following)
  }

  const shared = {
    ...native,
    ...(isNumber(native) && tapsThatReplace),
    enterKeyHint: native.enterKeyHint ?? (takesLines ? 'enter' : 'done'),
    value: composed ?? text,
    onChange: (event: SyntheticEvent<Element, Event>) =>
      edit(event.currentTarget, (event.nativeEvent as InputEvent).isComposing),
    onCompositionEnd: (event: SyntheticEvent<Element>) => edit(event.currentTarget, false),
    onKeyDown: pressKey,
    onFocus(event: FocusEvent<Element>) {
      if (goesOn) event.currentTarget.enterKeyHint = textFieldAfter(event.currentTarget) ? 'next' : 'done'
    },
  } as const
  return (
    <div className={styles.box} data-invalid={native['aria-invalid']}>
      {rows === undefined ? (
        <input {...shared} ref={ref} type={type} />
      ) : (
        <div className={styles.lines} data-text={shared.value}>
          <textarea {...shared} rows={rows} />
        </div>
      )}
      {maxLength !== undefined && (
        <span aria-hidden="true" data-cut={text === cut}>
          {text.length}/{maxLength}
        </span>
      )}
    </div>
  )
}

const isNumber = ({ inputMode }: { readonly inputMode?: string }) => inputMode === 'numeric' || inputMode === 'decimal'

export const selectAll = (field: Element) => field.setSelectionRange(0, field.value.length)

/** For what is replaced more often than mended: the tap that opens its field selects it, the next places the caret. */
export function useTapsThatReplace() {
  const opens = useRef(true)
  return {
    onMouseDown({ currentTarget: field }: SyntheticEvent<Element>) {
      opens.current = field !== document.activeElement
      if (!opens.current) field.setSelectionRange(0, 0) // Chromium places no caret in what is selected.
    },
    // Not when the focus comes: WebKit places the caret after that.
    onClick({ currentTarget: field }: SyntheticEvent<Element>) {
      if (opens.current) selectAll(field)
      opens.current = true
    },
  }
}

/** Many servers write an empty text as an empty list or map. */
TextField.from = (value: unknown = null) => (/^(null|\[]|{})$/.test(JSON.stringify(value)) ? '' : value)
