import { useRef } from 'react'
import { MdSearch } from 'react-icons/md'
import { type TextController, useWatch } from '../../framework/watchable'
import { isEnter, withoutMarks } from '../../toolkit/form/text_edit'
import { useTapsThatReplace } from '../../toolkit/form/text_field'
import styles from './top_common_search.module.css'

interface Props {
  readonly searchHint: string
  readonly controller: TextController
  /** Else it stands on the blue title bar. */
  readonly isOnWhite?: boolean
  /** Its icon or the keyboard's own key was tapped; the keyboard has closed. */
  readonly onSearch: () => void
}

export function TopCommonSearch({ searchHint, controller, isOnWhite, onSearch }: Props) {
  const input = useRef<HTMLInputElement>(null)

  function search() {
    input.current!.blur()
    onSearch()
  }

  return (
    <div className={styles.field} data-on-white={isOnWhite}>
      <input
        {...useTapsThatReplace()}
        ref={input}
        type="search"
        enterKeyHint="search"
        autoComplete="off"
        aria-label={searchHint}
        placeholder={searchHint}
        value={useWatch(controller).text}
        onChange={({ target }) => {
          controller.text = withoutMarks(target.value)
        }}
        onKeyDown={(event) => isEnter(event) && search()}
      />
      <button type="button" aria-label="搜索" onClick={search}>
        <MdSearch size={24} />
      </button>
    </div>
  )
}
