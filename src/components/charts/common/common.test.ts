import { expect, test, vi } from 'vitest'
import { ChartState, type MakeKind, type Reason } from './chart'
import { SortingOrder, TickPosition } from './enums'
import { isCollide, percentToValue, rect } from './geometry'
import { labelText, valueText } from './numbers'
import { ChartOptions, DataLabelSettings } from './options'
import { dashPath, isPointInPolygon, Path } from './path'
import { readData } from './series'
import { changed, sameValue, take } from './settings'
import { measureWithRuler, stopClock } from './testing'
import { measureText } from './text'
import { getSaturationColor, withOpacity } from './theme'

test('numbers become the texts that a reader expects', () => {
  const texts = [12, 12.5, 1 / 3, 2.0004, 0.1 + 0.2, -7.25].map((value) => labelText(value, 3))
  expect(texts).toEqual(['12', '12.5', '0.333', '2.0', '0.3', '-7.25'])
  expect([0.07 * 100, 25, 33.3].map((value) => valueText(value, true))).toEqual(['7.0', '25.0', '33.3'])
  expect(valueText(3, false)).toBe('3')
})

test('sizes are numbers or shares, and nothing else', () => {
  expect(['80%', '10', '-30%', 'abc', '8x%', undefined].map((text) => percentToValue(text, 150))).toEqual([
    120,
    10,
    45,
    undefined,
    undefined,
    undefined,
  ])
})

test('rectangles that only touch do not collide', () => {
  const region = rect(10, 10, 20, 20)
  expect(isCollide(rect(0, 10, 10, 10), [region])).toBe(false)
  expect(isCollide(rect(0, 10, 10.1, 10), [region])).toBe(true)
  expect(isCollide(rect(10, 11, 5, 5), [], region)).toBe(true)
})

test('colours keep their hue under an opacity, and texts on them stay readable', () => {
  expect(withOpacity(0x40ff8000, 0.5)).toBe(0x80ff8000)
  expect([0xff808080, 0xff7f7f7f, 0x00ffffff].map(getSaturationColor)).toEqual([0xff000000, 0xffffffff, 0xff000000])
})

test('the box of a turned text is exact for right angles', () => {
  measureWithRuler(10, 10)
  expect(measureText('abcd', {}, 0)).toMatchObject({ width: 40, height: 10 })
  expect(measureText('abcd', {}, 90).width).toBeCloseTo(10, 5)
  expect(measureText('abcd', {}, 45).width).toBeCloseTo(35.355, 3)
})

test('dashes run on from one contour to the next and never hang', () => {
  const path = new Path().moveTo(0, 0).lineTo(6, 0).moveTo(0, 5).lineTo(20, 5)
  const dashes = dashPath(path, [5, 3, 2, 3]).contours()
  expect(dashes.map(([from, to]) => [from.x, to.x])).toEqual([
    [0, 5],
    [0, 2],
    [5, 10],
    [13, 15],
    [18, 20],
  ])
  for (const endless of [[], [0], [0, 0], [5, -5], [Number.NaN]]) expect(dashPath(path, endless)).toBe(path)
})

test('a polygon holds its upper edge and not its lower one', () => {
  const square = [
    { x: 0, y: 0 },
    { x: 10, y: 0 },
    { x: 10, y: 10 },
    { x: 0, y: 10 },
  ]
  expect([0, 5, 10].map((y) => isPointInPolygon(square, { x: 5, y }))).toEqual([true, true, false])
  expect(isPointInPolygon([], { x: 0, y: 0 })).toBe(false)
})

test('options given in part leave the other defaults standing', () => {
  const labels = new DataLabelSettings({ isVisible: true, borderWidth: undefined, textStyle: { fontSize: 20 } })
  expect(labels).toMatchObject({ isVisible: true, borderWidth: 0, textStyle: { fontSize: 20, fontFamily: 'Roboto' } })
  expect(new DataLabelSettings().textStyle.fontSize).toBe(12)
  expect(changed(labels, { angle: 30 })).toMatchObject({ angle: 30, isVisible: true })
  expect(String(TickPosition.outside)).toBe('TickPosition.outside')
})

test('configurations are compared by what they say', () => {
  expect(sameValue({ a: [1, { b: 2 }], f: () => 1 }, { a: [1, { b: 2 }], f: () => 2 })).toBe(true)
  expect(sameValue(new Date(1), new Date(2))).toBe(false)
  expect(sameValue({ a: undefined }, { b: undefined })).toBe(false)
  expect(sameValue(TickPosition.inside, TickPosition.outside)).toBe(false)
})

test('a series reads its records once, skips those without x and sorts by its own field', () => {
  const source = {
    dataSource: ['b', '', 'A', 'none'],
    xValueMapper: (item: string, index: number) => (item ? `${item}${index}` : undefined),
    yValueMapper: (item: string) => (item === 'A' ? Number.NaN : 1),
    sortFieldValueMapper: (item: string) => (item === 'none' ? undefined : item),
  }
  const order = (sorting: SortingOrder) => readData(source, sorting)?.map(({ x }) => x)
  expect(order(SortingOrder.none)).toEqual(['b0', 'A2', 'none3'])
  expect(order(SortingOrder.ascending)).toEqual(['none3', 'A2', 'b0'])
  expect(order(SortingOrder.descending)).toEqual(['b0', 'A2', 'none3'])
  expect(readData(source, SortingOrder.none)?.[1].y).toBeUndefined()
})

class TestOptions extends ChartOptions {
  readonly values: readonly number[] = []
  constructor(values: readonly number[]) {
    super()
    take<TestOptions>(this, { values })
  }
}

function testChart(duration: number) {
  const time = stopClock()
  const reasons: Reason[] = []
  const kind: MakeKind<TestOptions, readonly number[]> = (chart) => ({
    pass: () => {
      reasons.push(chart.reason)
      chart.place([])
      return chart.options.values
    },
    layers: () => [],
    touches: {},
    entries: () => [duration],
  })
  return { chart: new ChartState(new TestOptions([1]), kind), reasons, time }
}

test('a chart enters once for each new configuration, not for a render or a new size', () => {
  const { chart, reasons, time } = testChart(1000)
  chart.resize({ width: 0, height: 100 })
  chart.render()
  expect(reasons).toEqual([])
  chart.resize({ width: 100, height: 100 })
  chart.render()
  time.pass(400)
  chart.render()
  expect([chart.entryValue(), chart.animateCompleted]).toEqual([0.4, false])

  chart.update(new TestOptions([1]))
  chart.resize({ width: 200, height: 100 })
  expect(chart.entryValue()).toBe(0.4)
  time.pass(600)
  chart.render()
  expect([chart.entryValue(), chart.animateCompleted]).toEqual([1, true])

  chart.update(new TestOptions([2]))
  expect([chart.entryValue(), chart.entryFrom]).toEqual([0, [1]])
  expect(reasons).toEqual(['first', 'resized', 'changed'])
})

test('without an animation a chart is complete at once and tells its host', () => {
  const { chart } = testChart(0)
  const listener = vi.fn()
  chart.subscribe(listener)
  chart.resize({ width: 100, height: 50 })
  expect([chart.animateCompleted, chart.view.plot.width, listener.mock.calls.length]).toEqual([true, 100, 1])
})
