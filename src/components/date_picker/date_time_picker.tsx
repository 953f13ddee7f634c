import { dateTimeText } from '../../common/dates'
import { PickerBox } from '../../toolkit/picker/picker_box'
import { chooseDate, chooseTime } from './choose_date'
import styles from './date_time_picker.module.css'

interface Props {
  readonly dateTime: Date
  readonly showTime?: boolean
  readonly onChanged: (dateTime: Date) => void
}

const range = 30

/** A day, written as 2020-06-5, and the time on it if asked for. Another day starts at midnight. */
export function DateTimePicker({ dateTime, showTime, onChanged }: Props) {
  const [year, month, day] = [dateTime.getFullYear(), dateTime.getMonth(), dateTime.getDate()]
  const report = (chosen?: Date) => chosen && onChanged(chosen)
  const daysAway = (days: number) => new Date(year, month, day + days)
  return (
    <div className={styles.boxes}>
      <PickerBox
        spokenLabel="日期"
        text={`${dateTimeText(dateTime).slice(0, 8)}${day}`}
        onOpen={(navigator) => chooseDate(navigator, dateTime, daysAway(-range), daysAway(range)).then(report)}
      />
      {showTime && (
        <PickerBox
          spokenLabel="时间"
          text={dateTimeText(dateTime).slice(11, 16)}
          onOpen={(navigator) => chooseTime(navigator, dateTime).then(report)}
        />
      )}
    </div>
  )
}
