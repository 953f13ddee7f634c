import { useState } from 'react'
import type { Navigator, Opened } from '../../framework/navigator'
import { LinkButton } from '../controls/button'
import { Popup } from '../popup'
import { Wheel } from './wheel'
import styles from './wheel_sheet.module.css'

/** One of the wheels by which something is chosen. */
export interface Column<T> {
  readonly label: string
  readonly texts: readonly string[]
  readonly index: number
  /** What is chosen once this wheel has turned to another of its texts. */
  readonly turnTo: (index: number) => T
}

/** Opens a sheet with wheels side by side. It ends with what was chosen, or with nothing. */
export const chooseByWheels = <T,>(
  navigator: Navigator,
  title: string,
  initial: T,
  columnsOf: (chosen: T) => readonly Column<T>[],
) =>
  navigator.show<T>((entry) => <WheelSheet entry={entry} title={title} initial={initial} columnsOf={columnsOf} />)
    .result

interface Props<T> {
  readonly entry: Opened<T>
  readonly title: string
  readonly initial: T
  readonly columnsOf: (chosen: T) => readonly Column<T>[]
}

function WheelSheet<T>({ entry, title, initial, columnsOf }: Props<T>) {
  const [chosen, setChosen] = useState(initial)
  return (
    <Popup entry={entry} label={title} place="bottom">
      <header className={styles.head}>
        <LinkButton onClick={() => entry.close()}>取消</LinkButton>
        <h2>{title}</h2>
        <LinkButton onClick={() => entry.close(chosen)}>确认</LinkButton>
      </header>
      <div className={styles.wheels}>
        {columnsOf(chosen).map(({ label, texts, index }, place) => (
          <Wheel
            key={place}
            label={label}
            texts={texts}
            index={index}
            onTurn={(to) => setChosen((now) => columnsOf(now)[place].turnTo(to))}
          />
        ))}
      </div>
    </Popup>
  )
}
