import styles from './data_version_item.module.css'
import { FittedNumber } from './fitted_number'

interface Props {
  readonly title: string
  /** Of the number. */
  readonly color: string
  /** Left out where the title names it. */
  readonly unit?: string
  readonly count: string
}

/** One figure of a board. */
export const DataVersionItem = ({ title, color, unit, count }: Props) => (
  <div className={styles.tile}>
    <FittedNumber text={count} size={21} color={color} />
    {unit && <span>{unit}</span>}
    <b>{title}</b>
  </div>
)
