import { type ReactNode, useState } from 'react'
import styles from './bottom_bar.module.css'

interface Item {
  readonly text: string
  readonly icon: ReactNode
  readonly disabled?: boolean
  readonly onTap: () => unknown
}

interface Props {
  /** What is not offered takes no room. */
  readonly items: readonly (Item | false | undefined)[]
}

/** What can be done with a record, in equal shares of the width. The item tapped last stays marked. */
export function BottomBar({ items }: Props) {
  const [last, setLast] = useState<string>()
  return (
    <nav className={styles.bar}>
      {items.map(
        (item) =>
          item && (
            <button
              key={item.text}
              type="button"
              disabled={item.disabled}
              data-last={item.text === last}
              onClick={() => {
                setLast(item.text)
                item.onTap()
              }}
            >
              {item.icon}
              {item.text}
            </button>
          ),
      )}
    </nav>
  )
}
