import dayjs from 'dayjs'
import { Refusal } from './refusal'

/** Times are kept as local texts, which sort by themselves and are shown as they are. */
export const timeText = (time: number | dayjs.Dayjs) => dayjs(time).format('YYYY-MM-DD HH:mm:ss')

export const dayOf = (time: string) => time.slice(0, 10)
export const minuteOf = (time: string) => time.slice(0, 16)

/** Reads a time as the app writes it: with milliseconds, or without any time of day. */
export function readTime(text: string) {
  const time = dayjs(text)
  if (!time.isValid()) throw new Refusal('请选择正确的时间')
  return timeText(time)
}

export const daysSince = (now: number, time: string) =>
  dayjs(now).startOf('day').diff(dayjs(time).startOf('day'), 'day')
