import type { ReactNode } from 'react'
import type { Opened } from '../framework/navigator'
import styles from './dialog.module.css'
import { Popup } from './popup'

interface Props {
  readonly entry: Opened<number>
  readonly title?: string
  readonly message?: string
  readonly buttons: readonly string[]
  /** Asked after a tap on a button: the dialog stays open when this says no. */
  readonly mayClose?: (button: number) => Promise<boolean>
  /** What is to be filled in. */
  readonly children?: ReactNode
}

/** A message with buttons; it closes with the index of the tapped one. */
export const Dialog = ({ entry, title, message, buttons, mayClose, children }: Props) => (
  <Popup entry={entry} label={title ?? message}>
    <div className={styles.card}>
      {title && <h2>{title}</h2>}
      {message && <p>{message}</p>}
      {children}
      <footer>
        {buttons.map((text, index) => (
          <button
            key={text}
            type="button"
            onClick={async () => (!mayClose || (await mayClose(index))) && entry.close(index)}
          >
            {text}
          </button>
        ))}
      </footer>
    </div>
  </Popup>
)
