import { expect, test } from 'vitest'
import { dateTimeText, parseDate } from './dates'

test('dates are read and written in local time', () => {
  const zone = process.env.TZ
  process.env.TZ = 'Asia/Shanghai'
  try {
    expect(parseDate('2024-03-05')?.toISOString()).toBe('2024-03-04T16:00:00.000Z')
    expect(parseDate('2024-03-05T10:20:30Z')?.toISOString()).toBe('2024-03-05T10:20:30.000Z')
    for (const [text, written] of [
      ['2024-03-05', '2024-03-05 00:00:00.000'],
      ['1900-01-01', '1900-01-01 00:00:00.000'],
      ['2020-06-7 08:05', '2020-06-07 08:05:00.000'],
      ['2024-12-31T23:59:59.040', '2024-12-31 23:59:59.040'],
    ]) {
      expect(dateTimeText(parseDate(text)!)).toBe(written)
    }
    for (const text of ['', null, '第3天', '2024-3-x', '0000-00-00']) expect(parseDate(text)).toBeUndefined()
  } finally {
    process.env.TZ = zone
  }
})
