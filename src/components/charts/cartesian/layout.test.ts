import { describe, expect, test } from 'vitest'
import { AxisLabelIntersectAction, EdgeLabelPlacement, LabelPlacement } from '../common/enums'
import type { Given } from '../common/settings'
import { measureWithRuler } from '../common/testing'
import { placeLabels } from './axis_labels'
import { linesOf } from './axis_lines'
import { CategoryAxis, NumericAxis } from './options'
import { layOut, letters, line } from './testing'

measureWithRuler(6, 14)

const days = (length: number) =>
  Array.from({ length }, (_, day) => [String(day + 1).padStart(2, '0'), (day * 7) % 5] as const)
const month = days(30)
const textsOf = (labels: readonly { readonly text: string }[]) => labels.map(({ text }) => text).join(' ')

test('a month of values on the axes of the trend screens', () => {
  const pass = layOut({
    primaryXAxis: new CategoryAxis({ interval: 1, edgeLabelPlacement: EdgeLabelPlacement.shift }),
    primaryYAxis: new NumericAxis({ interval: 1, majorTickLines: { size: 0 } }),
    series: [line(month)],
  })
  const [x, y] = pass.axes
  expect(textsOf(y.visibleLabels)).toBe('0 1 2 3 4 5')
  // On the left 6 for a digit and 5 to the next axis; below 14 for the texts, 5 for the ticks and 5.
  expect(pass.axisClipRect).toMatchObject({ left: 11, top: 0, right: 300, bottom: 176 })
  expect(pass.series[0].locate(pass.series[0].points[0])).toEqual({ x: 11 + 289 / 60, y: 176 })

  expect(textsOf(placeLabels(x))).toBe('01 03 05 07 09 11 13 15 17 19 21 23 25 27 29')
  expect(placeLabels(x)[0].box).toMatchObject({ left: 11, top: 184, width: 12 })
  const ticks = linesOf(x, pass.axisClipRect, 0, false).filter(({ kind }) => kind === 'majorTickLines')
  expect(ticks).toHaveLength(31)
  expect(ticks[0].box).toMatchObject({ left: 11, right: 11, top: 175.5, bottom: 180.5 })
})

test('the first tick stands, also where the axis starts between two pixels', () => {
  measureWithRuler(6.4, 14)
  const { axes, axisClipRect } = layOut({ series: [line(letters(1, 2, 3))] })
  measureWithRuler(6, 14)
  expect(axisClipRect.left % 1).toBeCloseTo(0.4)
  expect(linesOf(axes[0], axisClipRect, 0, false).filter(({ kind }) => kind === 'majorTickLines')).toHaveLength(4)
})

describe('categories', () => {
  const slots = (options: Given<CategoryAxis>, ...series: ReturnType<typeof line>[]) => {
    const [x] = layOut({ primaryXAxis: new CategoryAxis({ interval: 1, ...options }), series }).axes
    return [textsOf(x.visibleLabels), x.visibleRange?.minimum, x.visibleRange?.maximum]
  }
  const first = line([
    ['Mon', 1],
    ['Tue', 2],
  ])
  test.each([
    {
      what: 'each text once',
      found: slots(
        {},
        first,
        line([
          ['Tue', 1],
          ['Wed', 2],
        ]),
      ),
      slots: ['Mon Tue Wed', -0.5, 2.5],
    },
    {
      what: 'joined by index',
      found: slots(
        { arrangeByIndex: true },
        first,
        line([
          [1, 1],
          ['Y', 2],
          ['Z', 3],
        ]),
      ),
      slots: ['Mon, 1 Tue, Y Z', -0.5, 2.5],
    },
    { what: 'a single point', found: slots({}, line([['Mon', 1]])), slots: ['Mon', -0.5, 0.5] },
    {
      what: 'a single point on a tick',
      found: slots({ labelPlacement: LabelPlacement.onTicks }, line([['Mon', 1]])),
      slots: ['Mon', 0, 1],
    },
    { what: 'no points', found: slots({}, line([])), slots: ['', undefined, undefined] },
  ])('$what', ({ found, slots }) => expect(found).toEqual(slots))

  test('a zoom narrows the view, never the range that the next zoom is measured by', () => {
    const [x] = layOut({ primaryXAxis: new CategoryAxis(), series: [line(month)] }, [0.5, 0.5]).axes
    expect(x.visibleRange).toMatchObject({ minimum: 14.5, maximum: 29.5, interval: 6 })
    expect(textsOf(x.visibleLabels)).toBe('16 22 28')
    expect(x.actualRange).toMatchObject({ minimum: -0.5, maximum: 29.5 })
  })
})

describe('values', () => {
  const yTexts = (rows: readonly (number | null)[], options: Given<NumericAxis> = {}) =>
    textsOf(layOut({ primaryYAxis: new NumericAxis(options), series: [line(letters(...rows))] }).axes[1].visibleLabels)
  test.each([
    { values: [], texts: '0 1 2 3 4 5 6' },
    { values: [4, 4, 4], texts: '0 1 2 3 4 5 6' },
    { values: [-6.5, 10], texts: '-10 -5 0 5 10 15' },
    // Far below zero the padding is many times the distance of the values.
    { values: [-20_000], texts: '-21000 -20500 -20000 -19500 -19000 -18500' },
    { values: [-1e6, -999_999], texts: '-1060000 -1040000 -1020000 -1000000 -980000 -960000 -940000' },
    {
      values: [9_330_904.33],
      texts: '9330903.8 9330904 9330904.2 9330904.4 9330904.6 9330904.8 9330905 9330905.2 9330905.4 9330905.6',
    },
    { values: [0.11, 0.29], texts: '0 0.1 0.2 0.3 0.4' },
    { values: [1e21, 3e21], texts: '0 1e+21 2e+21 3e+21 4e+21' },
  ])('$values read $texts', ({ values, texts }) => expect(yTexts(values)).toBe(texts))

  test('a given end stands in for the least or the greatest value', () => {
    expect(yTexts([12_800.5], { minimum: 0 })).toBe('0 5000 10000 15000 20000')
    expect(yTexts([0, 0], { minimum: 0, maximum: 5 })).toBe(yTexts([]))
  })

  test('an interval that would never end, or leaves its labels no room, gives way to a computed one', () => {
    const computed = yTexts([3, 40])
    expect(yTexts([3, 11], { interval: 1 })).toBe('0 1 2 3 4 5 6 7 8 9 10 11 12')
    for (const interval of [0, -1, Number.NaN, 1]) expect(yTexts([3, 40], { interval })).toBe(computed)
  })

  test.each([
    [18, 300],
    [42, 640],
  ])('values up to %i with an interval of 1 keep all their labels on %i pixels', (most, height) => {
    const given = { primaryYAxis: new NumericAxis({ interval: 1 }), series: [line(letters(0, most))] }
    const [, y] = layOut(given, [1, 0], height).axes
    expect(placeLabels(y)).toHaveLength(y.visibleLabels.length)
  })

  test.each<[factor: number, position: number, texts: string]>([
    [0.5, 0.3, '3 4 5 6 7 8'],
    [0.5, 0.33, '4 5 6 7 8'],
    [0.15, 0.12, '1.5 2 2.5'],
    [0.05, 0.49, '4.9 5 5.1 5.2 5.3 5.4'],
  ])('with %f of the range in view from %f on, the values stay round', (factor, position, texts) => {
    const interval = 1
    const primaryYAxis = new NumericAxis({ interval, zoomFactor: factor, zoomPosition: position })
    expect(textsOf(layOut({ primaryYAxis, series: [line(letters(0, 9))] }).axes[1].visibleLabels)).toBe(texts)
  })

  test('a window without a width is not taken', () => {
    const [x] = layOut(
      {
        series: [
          line([
            [0, 1],
            [10, 2],
          ]),
        ],
      },
      [0.5, 0.25],
    ).axes
    for (const factor of [0, -1, Number.NaN, Number.POSITIVE_INFINITY]) x.zoomTo(factor, 0.1)
    x.zoomTo(0.2, Number.NaN)
    expect([x.zoomFactor, x.zoomPosition]).toEqual([0.5, 0.25])
  })
})

test('a category axis that carries values counts them', () => {
  const series = [
    line([
      [1, 3],
      [2, 7],
    ]),
  ]
  const { axes } = layOut({ primaryXAxis: new NumericAxis(), primaryYAxis: new CategoryAxis({ interval: 1 }), series })
  expect(textsOf(axes[1].visibleLabels)).toBe('0 1 2 3 4 5 6 7')
})

test.each([
  { labelRotation: 0, angle: 0, width: 24, height: 14 },
  { labelRotation: -45, angle: 0, width: 24, height: 14 },
  { labelRotation: 90, angle: 90, width: 14, height: 24 },
])(
  'texts turned by $labelRotation stand beside the ticks of their values',
  ({ labelRotation, angle, width, height }) => {
    const [, y] = layOut({ primaryYAxis: new NumericAxis({ labelRotation }), series: [line(letters(100, 4000))] }).axes
    const { text, box } = placeLabels(y).at(-1)!
    expect([text, y.labelAngle, box.width, box.height]).toEqual(['5000', angle, width, height])
    expect([box.right, box.top + box.height / 2]).toEqual([y.bounds.left - 10, y.bounds.top])
  },
)

test('axes of one side stand outside one another', () => {
  const visits = new NumericAxis({ name: 'visits', interval: 1 })
  const { axes, axisClipRect } = layOut({
    axes: [visits, new NumericAxis({ name: 'nobody' })],
    series: [line(letters(10, 20)), line(letters(1, 2), { yAxisName: 'visits' })],
  })
  // Each takes its texts, 5 for the ticks and 5 to the next.
  expect([axes[1], axes[2]].map(({ totalSize, bounds }) => [totalSize, bounds.left])).toEqual([
    [22, 38],
    [16, 11],
  ])
  expect(axisClipRect.left).toBe(38)
})

test('labels left out leave an even rhythm, which stays while the axis moves', () => {
  const primaryXAxis = new CategoryAxis({ interval: 1, edgeLabelPlacement: EdgeLabelPlacement.shift })
  const shown = (position: number) =>
    textsOf(placeLabels(layOut({ primaryXAxis, series: [line(month)] }, [0.9, position]).axes[0]))
  expect([shown(0), shown(0.04)]).toEqual([
    '01 03 05 07 09 11 13 15 17 19 21 23 25 27',
    '03 05 07 09 11 13 15 17 19 21 23 25 27',
  ])
  const [crowded] = layOut({ primaryXAxis, series: [line(days(36))] }).axes
  expect(textsOf(placeLabels(crowded))).toBe('01 04 07 10 13 16 19 22 25 28 31 34')
  const rows = [
    [123456789.3, 1],
    [123456790.1, 2],
  ] as const
  const [longNumbers] = layOut({ primaryXAxis: new NumericAxis(), series: [line(rows)] }).axes
  expect(textsOf(placeLabels(longNumbers))).toBe('123456789.5 123456789.9')
})

describe('labels that overlap', () => {
  const longTexts = letters(1, 2, 3, 4).map(([, value], index) => [`day number ${index}`, value] as const)
  const placed = (action: AxisLabelIntersectAction) => {
    const [x] = layOut({
      primaryXAxis: new CategoryAxis({ interval: 1, labelIntersectAction: action }),
      series: [line(longTexts)],
    }).axes
    return { angle: x.labelAngle, height: x.maximumLabelSize.height, labels: placeLabels(x) }
  }
  test.each([
    { action: AxisLabelIntersectAction.hide, count: 2, height: 14, angle: 0 },
    { action: AxisLabelIntersectAction.multipleRows, count: 4, height: 28, angle: 0 },
    { action: AxisLabelIntersectAction.wrap, count: 4, height: 42, angle: 0 },
    { action: AxisLabelIntersectAction.rotate90, count: 4, height: 72, angle: 90 },
  ])('$action.name', ({ action, count, height, angle }) => {
    const found = placed(action)
    expect([found.labels.length, found.height, found.angle]).toEqual([count, height, angle])
  })
})
