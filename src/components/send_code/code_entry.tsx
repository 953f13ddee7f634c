import { type TextController, useWatch } from '../../framework/watchable'
import { digitsOnly } from '../../toolkit/form/text_edit'
import { TextField } from '../../toolkit/form/text_field'
import styles from './code_entry.module.css'

interface Props {
  readonly controller: TextController
}

const cells = [0, 1, 2, 3, 4, 5]

/** Six digits, each on a line of its own. */
export function CodeEntry({ controller }: Props) {
  const { text } = useWatch(controller)
  return (
    <div className={styles.entry}>
      {cells.map((cell) => (
        <span key={cell} data-filled={cell < text.length} />
      ))}
      <TextField
        aria-label="验证码"
        inputMode="numeric"
        enterKeyHint="done"
        autoComplete="one-time-code"
        filter={digitsOnly}
        maxLength={cells.length}
        value={text}
        onChange={(next) => {
          controller.text = next
        }}
      />
    </div>
  )
}
