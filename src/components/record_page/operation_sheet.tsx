import type { ReactNode } from 'react'
import { MdCancel } from 'react-icons/md'
import type { Context } from '../../framework/component'
import type { Opened } from '../../framework/navigator'
import { useStateOf } from '../../framework/view'
import { Popup } from '../../toolkit/popup'
import { Picture } from '../pictures/picture'
import styles from './operation_sheet.module.css'

interface Entry {
  readonly text: string
  readonly icon: ReactNode
  /** Looks as if it could not be used. */
  readonly isGrey?: boolean
  /** The sheet stays open under what the tap opens. */
  readonly staysOpen?: boolean
  readonly onTap: () => unknown
}

/** What can be done with the record as it is now. A missing entry leaves its place empty. */
type Entries<S> = (state: S) => readonly (Entry | false | undefined)[]

/** The item of the bottom bar that opens a sheet with the entries; none while there are no entries. */
export const operations = <S,>(context: Context<S>, entries: Entries<S>) =>
  entries(context.state).some(Boolean) && {
    text: '操作',
    icon: <Picture name="assets/images/contract/action.png" tinted />,
    onTap: () =>
      context.navigator.show((entry) => <OperationSheet sheet={entry} context={context} entries={entries} />),
  }

interface Props<S> {
  readonly sheet: Opened
  readonly context: Context<S>
  readonly entries: Entries<S>
}

function OperationSheet<S>({ sheet, context, entries }: Props<S>) {
  const state = useStateOf(context)
  return (
    <Popup entry={sheet} label="操作" place="bottom">
      <div className={styles.entries}>
        {entries(state).map((entry, place) =>
          entry ? (
            <button
              key={entry.text}
              type="button"
              data-grey={entry.isGrey}
              onClick={() => {
                if (!entry.staysOpen) sheet.close()
                entry.onTap()
              }}
            >
              {entry.icon}
              {entry.text}
            </button>
          ) : (
            <span key={place} />
          ),
        )}
      </div>
      <button type="button" className={styles.cancel} aria-label="取消" onClick={() => sheet.close()}>
        <MdCancel size={28} />
      </button>
    </Popup>
  )
}
