import { type ComponentType, memo, useLayoutEffect, useRef } from 'react'
import { type FailureProps, PagePart, PageView } from '../../framework/view'
import { useWatch } from '../../framework/watchable'
import { Spinner } from '../controls/spinner'
import { settle } from '../settle'
import { type Entry, type NavigatorStack, PageEntry, type PopupEntry } from './stack'
import styles from './view.module.css'

interface Props {
  readonly stack: NavigatorStack
  /** Stands in for a page that cannot be drawn. */
  readonly failure?: ComponentType<FailureProps>
}

/** Draws all that is open. A covered page keeps its texts and scroll positions but costs nothing. */
export function NavigatorView({ stack, failure }: Props) {
  const { entries, topPage, isLoading } = useWatch(stack)
  return (
    <>
      {entries.map((entry) => (
        <EntryView
          key={entry.id}
          entry={entry}
          failure={failure}
          isCovered={entry !== topPage && entry.owner !== topPage}
          isInert={entry !== entries.at(-1)}
        />
      ))}
      {isLoading && (
        <div className={styles.loading}>
          <Spinner />
        </div>
      )}
    </>
  )
}

interface EntryProps extends Pick<Props, 'failure'> {
  readonly entry: Entry
  readonly isCovered: boolean
  readonly isInert: boolean
}

const EntryView = memo(({ entry, failure, isCovered, isInert }: EntryProps) => (
  <div
    ref={useReturn(isInert)}
    className={entry instanceof PageEntry ? styles.page : styles.popup}
    data-arrives={entry instanceof PageEntry && entry.arrives}
    data-covered={isCovered}
    // It stays in sight for a moment, but whoever looks for something to read or to touch finds the new page only.
    aria-hidden={isCovered}
    inert={isInert}
  >
    {entry instanceof PageEntry ? (
      <PageView store={entry.store} failure={failure} />
    ) : (
      <PopupView popup={entry as PopupEntry} />
    )}
  </div>
))

/** What had the focus when something opened above has it again afterwards. */
function useReturn(isInert: boolean) {
  const box = useRef<HTMLDivElement>(null)
  const returnFocus = useRef<() => void>(undefined)
  useLayoutEffect(() => {
    const { activeElement } = document
    if (isInert) {
      const isHere = activeElement instanceof HTMLElement && box.current!.contains(activeElement)
      // A ring is for those who got here by keyboard.
      const options = { preventScroll: true, focusVisible: isHere && activeElement.matches(':focus-visible') }
      returnFocus.current = isHere ? () => activeElement.focus(options) : undefined
      return
    }
    // Chromium may leave an uncovered page hidden when focus() finds its styles out of date.
    void box.current!.offsetHeight
    returnFocus.current?.()
    settle(box.current!)
  }, [isInert])
  return box
}

// One that cannot be drawn closes, or it would lie unseen over its page.
const PopupView = ({ popup }: { popup: PopupEntry }) => (
  <PagePart store={popup.owner.store} onFailure={popup.close}>
    <Drawn popup={popup} />
  </PagePart>
)

const Drawn = ({ popup }: { popup: PopupEntry }) => popup.draw(popup)
