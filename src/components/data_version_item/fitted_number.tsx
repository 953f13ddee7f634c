import styles from './fitted_number.module.css'

interface Props {
  readonly text: string
  readonly size: number
  readonly color: string
}

/** Room for one digit in any phone's font, as a part of the font size. */
const digitWidth = 0.64

/** A number on one line that shrinks when its place is too narrow. */
export const FittedNumber = ({ text, size, color }: Props) => (
  <span className={styles.place} style={{ color, fontSize: size }}>
    <span style={{ fontSize: `min(${size}px, ${100 / text.length / digitWidth}cqi)` }}>{text}</span>
  </span>
)
