import { memo } from 'react'
import { PagePart, PageView } from '../../framework/view'
import { useWatch } from '../../framework/watchable'
import { type Entry, type NavigatorStack, PageEntry, type PopupEntry } from './stack'
import styles from './view.module.css'

/** Draws all that is open. A covered page keeps its texts and scroll positions but costs nothing. */
export function NavigatorView({ stack }: { stack: NavigatorStack }) {
  const { entries, topPage, isLoading } = useWatch(stack)
  return (
    <>
      {entries.map((entry) => (
        <EntryView
          key={entry.id}
          entry={entry}
          isCovered={entry !== topPage && entry.owner !== topPage}
          isInert={entry !== entries.at(-1) && entry.owner !== topPage}
        />
      ))}
      {isLoading && <div className={styles.loading} role="progressbar" aria-label="加载中" />}
    </>
  )
}

const EntryView = memo(({ entry, isCovered, isInert }: { entry: Entry; isCovered: boolean; isInert: boolean }) => (
  <div className={entry instanceof PageEntry ? styles.page : styles.popup} data-covered={isCovered} inert={isInert}>
    {entry instanceof PageEntry ? <PageView store={entry.store} /> : <PopupView popup={entry as PopupEntry} />}
  </div>
))

const PopupView = ({ popup }: { popup: PopupEntry }) => (
  <PagePart store={popup.owner.store}>{popup.draw(popup)}</PagePart>
)
