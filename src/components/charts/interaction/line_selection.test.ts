import { expect, test } from 'vitest'
import type { CartesianOptions } from '../cartesian/chart_options'
import { type LineSeries, NumericAxis } from '../cartesian/options'
import { letters, line } from '../cartesian/testing'
import { SelectionType } from '../common/enums'
import type { Given } from '../common/settings'
import { LineSelection } from './line_selection'
import { type Place, touchableChart } from './testing'

const selectionSettings = { enable: true }

/** Two level lines of three pieces, 75 long: one at 40 pixels, one at 160. */
function twoLines(options: Given<CartesianOptions> = {}, second: Given<LineSeries> = {}) {
  const { chart } = touchableChart({
    primaryYAxis: new NumericAxis({ isVisible: false, interval: 1 }),
    series: [
      line(letters(4, 4, 4, 4), { selectionSettings }),
      line(letters(1, 1, 1, 1), { selectionSettings, ...second }),
    ],
    ...options,
  })
  const selection = new LineSelection(chart)
  selection.begin(chart.pass!)
  /** "+" for a selected piece, "-" for one that stands back, "." for one that looks as always. */
  const looks = () =>
    chart.pass!.series.map((series) => {
      const look = selection.lookOf(series)
      return series.segments.map((each) => (!look ? '.' : look.colorOf(each) >>> 24 === 255 ? '+' : '-')).join('')
    })
  return (...places: Place[]) => {
    for (const [x, y] of places) selection.select({ x, y })
    return looks().join(' ')
  }
}

const onFirst: Place = [40, 50]
const onSecond: Place = [150, 150]

const series = { selectionType: SelectionType.series }
const cluster = { selectionType: SelectionType.cluster }
const multi = { enableMultiSelection: true }

test.each([
  ['a touch selects one piece', {}, [onSecond], '--- -+-'],
  [
    'a touch beside the lines nothing',
    {},
    [
      [150, 100],
      [0, 40],
    ],
    '... ...',
  ],
  ['the same piece again lets it go', {}, [onSecond, onSecond], '... ...'],
  ['another takes its place', {}, [onSecond, onFirst], '+-- ---'],
  ['or joins it', multi, [onSecond, onFirst], '+-- -+-'],
  ['one of several is let go', multi, [onSecond, onFirst, onSecond], '+-- ---'],
  ['a whole line', series, [onFirst], '+++ ---'],
  ['both lines', { ...series, ...multi }, [onFirst, onSecond], '+++ +++'],
  ['the same place of all lines', cluster, [onFirst], '+-- +--'],
  ['two places of all lines, one let go', { ...cluster, ...multi }, [onFirst, onSecond, onFirst], '-+- -+-'],
] as [string, Given<CartesianOptions>, Place[], string][])('%s', (_, options, places, looks) => {
  expect(twoLines(options)(...places)).toBe(looks)
})

test('a line that does not allow it is not selected, and a cluster leaves it alone', () => {
  const off = { selectionSettings: { enable: false } }
  expect(twoLines({}, off)(onFirst, onSecond)).toBe('+-- ---')
  expect(twoLines(cluster, off)(onFirst)).toBe('+-- ...')
})

test('a line begins with what it selects itself, also beyond its end', () => {
  const begin = (...initialSelectedDataIndexes: number[]) => twoLines({}, { initialSelectedDataIndexes })()
  expect(begin(0, 2)).toBe('... +-+')
  expect(begin(9)).toBe('... ---')
})
