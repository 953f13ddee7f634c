import { expect, test } from 'vitest'
import { dateText } from '../../common/dates'
import { dateColumns, nearestDay, partsOf, type WantedDay } from './date_columns'

// The first and the last text of each wheel.
const ends = (date: Date, first: Date, last: Date) =>
  dateColumns(first, last)(partsOf(date)).map(({ texts }) => `${texts[0]}-${texts.at(-1)}`)

const may8 = new Date(2020, 4, 8)
const july7 = new Date(2020, 6, 7)

test('the wheels offer no day outside the range', () => {
  expect(ends(new Date(2020, 5, 7), may8, july7)).toEqual(['2020年-2020年', '5月-7月', '1日-30日'])
  expect(ends(may8, may8, july7)).toEqual(['2020年-2020年', '5月-7月', '8日-31日'])
  expect(ends(july7, new Date(2019, 11, 30), july7)).toEqual(['2019年-2020年', '1月-7月', '1日-7日'])
})

test('a shorter month on the way does not change the day', () => {
  const [first, last] = [new Date(2000, 5, 15), new Date(2100, 0, 1)]
  const turn = (day: WantedDay, wheel: number, index: number) => dateColumns(first, last)(day)[wheel].turnTo(index)
  const inFebruary = turn([2024, 1, 31], 1, 1)
  const inMarch = turn(inFebruary, 1, 2)
  const inFirstYear = turn(inMarch, 0, 0)
  const days = [inFebruary, inMarch, inFirstYear].map((day) => dateText(nearestDay(day, first, last)))
  expect(days).toEqual(['2024-02-29', '2024-03-31', '2000-06-15'])
})
