import { type CSSProperties, useRef } from 'react'
import { MdSearch } from 'react-icons/md'
import { type TextController, useWatch } from '../../framework/watchable'
import { isEnter } from '../../toolkit/form/text_edit'
import styles from './top_common_search.module.css'

interface Colors {
  readonly cursorColor?: string
  /** Of what is typed and of the hint. */
  readonly textColor?: string
  readonly iconColor?: string
  /** Left out: the field has no outline. */
  readonly borderColor?: string
}

interface Props {
  readonly searchHint: string
  readonly controller: TextController
  /** The colours suit the blue title bar unless others are given. */
  readonly colorOptions?: Colors
  readonly onPressed?: () => void
  readonly onChanged?: (text: string) => void
  readonly onEditingComplete?: () => void
}

export const colorsOnWhite: Colors = {
  cursorColor: '#448aff',
  textColor: '#9e9e9e',
  iconColor: '#dadad8',
  borderColor: '#dadad8',
}

/** A search field. The keyboard closes before its icon or the keyboard's own key is answered. */
export function TopCommonSearch(props: Props) {
  const { searchHint, controller, colorOptions: colors = {}, onPressed, onChanged, onEditingComplete } = props
  const input = useRef<HTMLInputElement>(null)
  const style = {
    '--cursor': colors.cursorColor,
    '--typed': colors.textColor,
    '--icon': colors.iconColor,
    '--outline': colors.borderColor,
  } as CSSProperties

  function endEditing(answer?: () => void) {
    input.current!.blur()
    answer?.()
  }

  return (
    <div className={styles.field} data-outlined={Boolean(colors.borderColor)} style={style}>
      <input
        ref={input}
        type="search"
        enterKeyHint="search"
        autoComplete="off"
        aria-label={searchHint}
        placeholder={searchHint}
        value={useWatch(controller).text}
        onChange={({ target }) => {
          controller.text = target.value
          onChanged?.(target.value)
        }}
        onKeyDown={(event) => isEnter(event) && endEditing(onEditingComplete)}
      />
      <button type="button" aria-label="搜索" onClick={() => endEditing(onPressed)}>
        <MdSearch size={24} />
      </button>
    </div>
  )
}
