import type { Context } from '../../framework/component'
import type { Opened } from '../../framework/navigator'
import { takeFocus } from '../../toolkit/popup'
import { TitleBar } from '../top_common_tabbar/title_bar'
import styles from './message_sheet.module.css'

/** Shows one message over the calling screen. */
export function showMessage(context: Context, message?: string | null): void {
  context.navigator.show((entry) => <BottomInputDialog context={context} entry={entry} message={message} />)
}

interface Props {
  readonly context: Context
  readonly entry: Opened
  readonly message?: string | null
}

const BottomInputDialog = ({ context, entry, message }: Props) => (
  <div className={styles.sheet} role="dialog" aria-modal="true" aria-label="待办" tabIndex={-1} ref={takeFocus}>
    <TitleBar context={context} title={<span className={styles.title}>待办</span>} onPressed={entry.dismiss} />
    <Dim entry={entry} />
    <div className={styles.band}>
      <p>{message}</p>
    </div>
    <Dim entry={entry} />
  </div>
)

const Dim = ({ entry }: Pick<Props, 'entry'>) => (
  <button type="button" className={styles.dim} tabIndex={-1} aria-label="关闭" onClick={entry.dismiss} />
)
