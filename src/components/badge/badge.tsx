import styles from './badge.module.css'

interface Props {
  readonly text: string | undefined
  readonly color: string
  readonly size?: number
  readonly fontSize?: number
}

/** A short text in a disc, such as a part of a name. A longer one is written smaller, as far as it can be read. */
export const Badge = ({ text = '', color, size = 40, fontSize = 12 }: Props) => (
  <span
    className={styles.badge}
    style={{
      background: color,
      width: size,
      height: size,
      fontSize: Math.min(fontSize, Math.max(8, (size * 0.85) / text.length)),
    }}
  >
    {text}
  </span>
)
