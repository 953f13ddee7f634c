import { expect, test } from 'vitest'
import { CategoryAxis, NumericAxis } from '../cartesian/options'
import { letters, line } from '../cartesian/testing'
import { ZoomMode } from '../common/enums'
import { touchableChart } from './testing'

function zoomable({ isInversed = false, zoomMode = ZoomMode.xy as ZoomMode } = {}) {
  const axis = { isVisible: false, isInversed }
  return touchableChart({
    primaryXAxis: new CategoryAxis(axis),
    primaryYAxis: new NumericAxis(axis),
    zoomPanBehavior: {
      enablePinching: true,
      enablePanning: true,
      enableDoubleTapZooming: true,
      enableSelectionZooming: true,
      zoomMode,
    },
    series: [line(letters(3, 8, 5, 1, 9, 4, 7, 2, 6, 5), { animationDuration: 0 })],
  })
}

type Chart = ReturnType<typeof zoomable>
type Window = readonly [factor: number, position: number]
const all: Window = [1, 0]
const middle: Window = [0.5, 0.25]

const windowsOf = ({ chart }: Chart) =>
  chart.pass!.axes.map(({ zoomFactor, zoomPosition }) => [zoomFactor, zoomPosition].map((each) => +each.toFixed(4)))

/** To twice their distance, about the middle of the plot area. */
const spread = ({ pinch }: Chart) => pinch([100, 50, 200, 150], [90, 40, 210, 160], [50, 0, 250, 200])
/** The lower left quarter. */
const select = ({ draw }: Chart) => draw([0, 200], [150, 100])

const twice = (act: () => void) => [act(), act()]

const cases: readonly [name: string, act: (chart: Chart) => void, x: Window, y: Window, options?: object][] = [
  ['a pinch', spread, middle, middle],
  ['a pinch with the other finger first', ({ pinch }) => pinch([200, 150, 100, 50], [250, 200, 50, 0]), middle, middle],
  ['a pinch along one axis only', spread, middle, all, { zoomMode: ZoomMode.x }],
  ['a level pinch', ({ pinch }) => pinch([100, 90, 200, 92], [50, 90, 250, 99]), middle, all],
  ['a pinch of an upright pair', ({ pinch }) => pinch([90, 50, 90, 150], [90, 0, 90, 200]), all, middle],
  ['a pinch after another', (chart) => [spread(chart), spread(chart)], [0.25, 0.375], [0.25, 0.375]],
  ['fingers back where they were', ({ pinch }) => pinch([99, 50, 9, 99], [9, 9, 99, 99], [99, 50, 9, 99]), all, all],
  ['fingers that meet', (chart) => [spread(chart), chart.pinch([50, 50, 250, 150], [99, 99, 99, 99])], all, all],
  ['a pinch to less than a twentieth', ({ pinch }) => pinch([140, 90, 170, 120], [-900, -900, 999, 999]), all, all],
  ['a selection', select, [0.5, 0], [0.5, 0]],
  ['a selection from outside the plot area', ({ draw }) => draw([-40, 230], [150, 100]), [0.5, 0], [0.5, 0]],
  ['a selection on inversed axes', select, [0.5, 0.5], [0.5, 0.5], { isInversed: true }],
  ['a slide along the days', ({ draw }) => draw([0, 100], [150, 130]), [0.5, 0], all],
  ['a short one', ({ draw }) => draw([0, 100], [30, 117]), [0.1, 0], all],
  ['a selection narrower than a fingertip', ({ draw }) => draw([50, 100], [67, 200]), all, all],
  ['a selection that a second finger ends', ({ draw }) => draw([0, 200], [150, 100], true), all, all],
  [
    'selections to the least',
    (chart) => [select(chart), ...twice(() => chart.draw([9, 190], [30, 170]))],
    [0.05, 0],
    [0.05, 0.005],
  ],
  ['a double tap', ({ doubleTap }) => doubleTap(150, 0), [0.8, 0.1], [0.8, 0.2]],
  ['a pan of everything', ({ drag }) => drag([150, 100], [50, 50]), all, all],
  ['a pan', (chart) => [spread(chart), chart.drag([150, 100], [90, 100], [90, 120])], [0.5, 0.35], [0.5, 0.3]],
  ['a pan past the end', (chart) => [spread(chart), chart.drag([280, 10], [0, 10])], [0.5, 0.5], middle],
]

test.each(cases)('%s', (_, act, x, y, options) => {
  const chart = zoomable(options)
  act(chart)
  expect(windowsOf(chart)).toEqual([x, y])
})

test('a pinch begins where the fingers are, also after a drag and when one of them comes again', () => {
  const chart = zoomable()
  const { touches } = chart
  touches.pointerDown!({ x: 10, y: 10 }, 1)
  touches.pointerMove!({ x: 100, y: 50 }, 1)
  for (const pointer of [2, 3]) {
    touches.pointerDown!({ x: 200, y: 150 }, pointer)
    touches.pointerMove!({ x: 200, y: 150 }, pointer)
    expect(windowsOf(chart)).toEqual([all, all])
    touches.pointerUp!({ x: 200, y: 150 }, pointer, false)
  }
  touches.pointerDown!({ x: 200, y: 150 }, 4)
  touches.pointerMove!({ x: 300, y: 250 }, 4)
  const zoomed = [
    [0.5, 0.1667],
    [0.5, 0.375],
  ]
  expect(windowsOf(chart)).toEqual(zoomed)
  // Nor does a third finger change anything by coming and going.
  touches.pointerDown!({ x: 0, y: 0 }, 5)
  touches.pointerUp!({ x: 0, y: 0 }, 5, false)
  touches.pointerMove!({ x: 300, y: 250 }, 4)
  expect(windowsOf(chart)).toEqual(zoomed)
})

test('the plot area stands still under the finger when a label loses a digit', () => {
  const series = [line(letters(1, 20), { animationDuration: 0 })]
  const primaryYAxis = new NumericAxis({ zoomFactor: 0.2, zoomPosition: 0.6 })
  const { chart, drag } = touchableChart({ primaryYAxis, series, zoomPanBehavior: { enablePanning: true } })
  const { left } = chart.pass!.axisClipRect
  drag([150, 100], [150, 0], [150, -400])
  expect(chart.pass!.axes[1].visibleLabels.map(({ text }) => text.length)).not.toContain(2)
  expect(chart.pass!.axisClipRect.left).toBe(left)
})

test('inversed axes follow the fingers too', () => {
  const chart = zoomable({ isInversed: true })
  chart.pinch([0, 0, 150, 100], [0, 0, 300, 200])
  expect(windowsOf(chart)).toEqual([
    [0.5, 0.5],
    [0.5, 0],
  ])
  chart.drag([150, 100], [120, 100])
  expect(windowsOf(chart)[0]).toEqual([0.5, 0.45])
})

test('a pinch counts from its start, whatever comes meanwhile', () => {
  const chart = zoomable()
  const { touches, update } = chart
  touches.pointerDown!({ x: 100, y: 50 }, 1)
  touches.pointerDown!({ x: 200, y: 150 }, 2)
  touches.pointerMove!({ x: 50, y: 0 }, 1)
  for (const rise of [0, 1, 2]) {
    touches.pointerMove!({ x: 250, y: 200 }, 2)
    chart.chart.render()
    expect(windowsOf(chart)).toEqual([middle, middle])
    update({ series: [line(letters(3 + rise, 8, 5, 1, 9, 4, 7, 2, 6, 5), { animationDuration: 0 })] })
  }
})

test('a phone that is turned during a pinch keeps what was in sight until the fingers move on', () => {
  const chart = zoomable()
  const { touches } = chart
  touches.pointerDown!({ x: 100, y: 50 }, 1)
  touches.pointerDown!({ x: 200, y: 150 }, 2)
  touches.pointerMove!({ x: 50, y: 0 }, 1)
  touches.pointerMove!({ x: 250, y: 200 }, 2)
  chart.chart.resize({ width: 200, height: 300 })
  touches.pointerMove!({ x: 150, y: 75 }, 1)
  touches.pointerMove!({ x: 50, y: 225 }, 2)
  expect(windowsOf(chart)).toEqual([middle, middle])
  touches.pointerMove!({ x: 0, y: 225 }, 2)
  expect(windowsOf(chart)[0]).not.toEqual(middle)
})

test('a phone that is turned during a selection forgets where that began', () => {
  const chart = zoomable()
  const { touches } = chart
  touches.panDown!({ x: 0, y: 200 })
  for (const x of [100, 150]) {
    touches.longPressMove!({ x, y: 100 })
    chart.chart.resize({ width: 200, height: 300 })
  }
  touches.longPressEnd!(false)
  expect(windowsOf(chart)).toEqual([all, all])
})

test('an empty chart cannot hide what comes later', () => {
  const chart = zoomable()
  chart.update({ series: [line([])] })
  spread(chart)
  select(chart)
  chart.doubleTap(150, 100)
  const { touches } = chart
  touches.pointerDown!({ x: 100, y: 50 }, 1)
  touches.pointerDown!({ x: 200, y: 150 }, 2)
  touches.pointerMove!({ x: 250, y: 200 }, 2)
  chart.update({})
  touches.pointerMove!({ x: 260, y: 210 }, 2)
  expect(windowsOf(chart)).toEqual([all, all])
})

test('double taps end at a tenth', () => {
  const chart = zoomable()
  for (let tap = 0; tap < 50; tap++) chart.doubleTap(299, 1)
  expect(windowsOf(chart)).toEqual([
    [0.1, 0],
    [0.1, 0],
  ])
})

test('a zoom outlasts new figures and another size', () => {
  const touched = zoomable()
  select(touched)
  touched.update({ series: [line(letters(1, 2, 3))] })
  touched.chart.resize({ width: 200, height: 300 })
  expect(touched.chart.pass!.axes[0].visibleRange).toMatchObject({ minimum: -0.5, maximum: 1 })
})
