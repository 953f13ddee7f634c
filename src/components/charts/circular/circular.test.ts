import { beforeEach, expect, test } from 'vitest'
import { ChartDataLabelPosition, EmptyPointMode, LabelIntersectAction, Position, SortingOrder } from '../common/enums'
import { degreeToPoint, insets, rect } from '../common/geometry'
import { boundsOf, measureWithRuler } from '../common/testing'
import { black, chartThemes, white } from '../common/theme'
import { placeCircularLabels } from './labels'
import { circularPoints, findSlice, layOutCircle, placeAnnotations } from './layout'
import {
  CircularChartAnnotation,
  CircularChartGroupMode,
  CircularChartOptions,
  type CircularSeries,
  CornerStyle,
  DoughnutSeries,
  PieSeries,
  RadialBarSeries,
} from './options'
import { capAngle, slicePath } from './slices'

type Values = readonly (number | undefined)[]
const source = (dataSource: Values) => ({
  dataSource,
  xValueMapper: (_: number | undefined, index: number) => `s${index}`,
  yValueMapper: (value: number | undefined) => value,
})

/** A plot of 220 by 220 with a margin of 10: the circle has the centre (110, 110) and a radius of 80. */
function layOut(series: CircularSeries, toggled: number[] = [], exploded: number[] = []) {
  const options = new CircularChartOptions({ series: [series] })
  return layOutCircle(options, circularPoints(options, new Set(toggled)), rect(0, 0, 220, 220), exploded)
}

const place = (series: CircularSeries) =>
  placeCircularLabels(new CircularChartOptions({ series: [series] }), layOut(series), chartThemes.light)

const sweeps = (series: CircularSeries, toggled: number[] = []) =>
  layOut(series, toggled).points.map(({ startAngle, endAngle }) => Math.round(endAngle - startAngle))

beforeEach(() => measureWithRuler(10, 20))

test('each value gets its share of the turn, whatever its sign', () => {
  expect(sweeps(new DoughnutSeries(source([10, 20, 30, 40])))).toEqual([36, 72, 108, 144])
  expect(sweeps(new DoughnutSeries(source([10, -20, 30, 40])))).toEqual([36, 72, 108, 144])
  expect(sweeps(new PieSeries({ ...source([1, 1]), startAngle: 270, endAngle: 90 }))).toEqual([90, 90])
  expect(sweeps(new PieSeries({ ...source([1, 1]), startAngle: 360, endAngle: 0 }))).toEqual([180, 180])
  expect(sweeps(new DoughnutSeries(source([0, 0])))).toEqual([0, 0])
  const { points, center } = layOut(new DoughnutSeries(source([1])))
  expect(center).toEqual({ x: 110, y: 110 })
  expect(points[0]).toMatchObject({ startAngle: -90, endAngle: 270, innerRadius: 40, outerRadius: 80 })
})

test('a point that the legend switched off keeps its place and colour, and the others share the turn', () => {
  const series = new DoughnutSeries(source([10, 20, 30]))
  expect(sweeps(series, [1])).toEqual([90, 0, 270])
  const { points } = layOut(series, [1])
  expect(points.map(({ fill }) => fill)).toEqual(layOut(series).points.map(({ fill }) => fill))
})

test('empty points are left out, zero or between their neighbours', () => {
  const values = (mode: EmptyPointMode, data: Values) =>
    layOut(new DoughnutSeries({ ...source(data), emptyPointSettings: { mode } })).points.map(({ size }) => size)
  expect(values(EmptyPointMode.gap, [4, undefined, 8])).toEqual([4, 8])
  expect(values(EmptyPointMode.zero, [4, undefined, 8])).toEqual([4, 0, 8])
  expect(values(EmptyPointMode.average, [4, undefined, 8])).toEqual([4, 6, 8])
  expect(values(EmptyPointMode.average, [undefined, -6])).toEqual([3, 6])
})

test('labels stay with their records when points are sorted, left out or joined', () => {
  const series = new DoughnutSeries({
    ...source([5, undefined, 9, 1, 2]),
    dataLabelMapper: (value, index) => `${index}:${value}`,
    sortFieldValueMapper: (value) => value,
    sortingOrder: SortingOrder.descending,
  })
  expect(layOut(series).points.map(({ text }) => text)).toEqual(['2:9', '0:5', '4:2', '3:1'])
  const grouped = { ...source([5, 9, 1, 2]), groupMode: CircularChartGroupMode.value, groupTo: 4, hasRealValues: true }
  expect(layOut(new PieSeries(grouped)).points.map(({ text }) => text)).toEqual(['5.0', '9.0', 'Others : 3.0'])
})

test('a touch finds the slice under it, the later one where two meet', () => {
  const at = (pass: ReturnType<typeof layOut>, degrees: number, radius = 60) =>
    findSlice(pass, degreeToPoint(degrees, radius, pass.center))
  const quarters = layOut(new DoughnutSeries({ ...source([1, 1, 1, 1]), startAngle: 90, endAngle: 90 }))
  expect([1, 91, 181, 271, 359].map((degrees) => at(quarters, degrees))).toEqual([0, 1, 2, 3, 3])
  expect([0, 90].map((degrees) => at(quarters, degrees))).toEqual([3, 1])
  expect([at(quarters, 45, 39), at(quarters, 45, 81)]).toEqual([undefined, undefined])
  const whole = layOut(new DoughnutSeries({ ...source([1, 1]), startAngle: 360, endAngle: 360 }))
  expect([-45, 200].map((degrees) => at(whole, degrees))).toEqual([0, 1])
  const [, second] = layOut(new PieSeries(source([1, 1])), [], [1]).points
  expect(second.center.x).toBeCloseTo(102)
})

test('an outside label stands a tenth of the radius away, then 10 pixels to the side', () => {
  const dataLabelSettings = { isVisible: true, labelPosition: ChartDataLabelPosition.outside }
  const series = new DoughnutSeries({ ...source([25, 50, 25]), radius: '50%', dataLabelSettings })
  const labels = place(series)
  const elbow = degreeToPoint(-45, 55, { x: 110, y: 110 })
  expect(labels[0].labelRect.left).toBeCloseTo(elbow.x + 10)
  expect(labels[0].labelRect).toMatchObject({ width: 30, height: 30 })
  expect(labels[0].location.y).toBeCloseTo(elbow.y - 10)
  expect(labels.map(({ style }) => style.color)).toEqual([black, black, black])
  // Straight down is still the left side.
  expect(layOut(series).points.map(({ dataLabelSide }) => dataLabelSide)).toEqual([
    Position.right,
    Position.left,
    Position.left,
  ])
})

test('a circle gets smaller for the labels beside it, but not for one that has no room anyway', () => {
  const dataLabelSettings = { isVisible: true, labelPosition: ChartDataLabelPosition.outside }
  const beside = (data: Values) => {
    const series = new DoughnutSeries({ ...source(data), dataLabelSettings })
    return [place(series).length, Math.round(layOut(series).points[0].outerRadius)]
  }
  expect(beside([1, 1, 1, 1])).toEqual([4, 80])
  expect(beside([1000, 1000, 1000, 1000])).toEqual([4, 50])
  expect(beside([1e6, 1e6, 1e6, 1e6])).toEqual([0, 80])
})

test('an inside label that collides moves out or goes', () => {
  const texts = (given: object) => {
    const dataLabelSettings = { isVisible: true, labelIntersectAction: LabelIntersectAction.hide, ...given }
    const series = { ...source([60, 1, 1, 60]), radius: '60%', ...given, dataLabelSettings }
    return place(new DoughnutSeries(series)).map(({ point, renderPosition }) => `${point.text} ${renderPosition.name}`)
  }
  expect(texts({})).toEqual(['60 inside', '1 inside', '1 outside', '60 inside'])
  expect(texts({ enableSmartLabels: false })).toEqual(['60 inside', '1 inside', '60 inside'])
  expect(texts({ enableSmartLabels: false, labelIntersectAction: LabelIntersectAction.none })).toHaveLength(4)
  const [first] = place(new PieSeries({ ...source([1]), dataLabelSettings: { isVisible: true } }))
  expect(first.style.color).toBe(white)
})

test('slices move from their old places to the new ones, also when one comes or goes', () => {
  const series = new DoughnutSeries({ ...source([1, 1, 2]), startAngle: 90, endAngle: 90 })
  const [all, without] = [layOut(series), layOut(series, [1])]
  const widthOf = (index: number, share: number) => {
    const outerArc = slicePath(without, index, share, all)?.steps[0]
    return outerArc?.[0] === 'A' ? Math.round((outerArc[6] * 180) / Math.PI) : 0
  }
  expect([0, 0.5, 1].map((share) => widthOf(1, share))).toEqual([90, 45, 0])
  expect([0, 0.5, 1].map((share) => widthOf(2, share))).toEqual([180, 210, 240])
})

test('new slices open behind the old ones, while those make room', () => {
  const [before, now] = [
    [1, 1],
    [1, 1, 2],
  ].map((values) => layOut(new DoughnutSeries(source(values))))
  const halfWay = [0, 1, 2].map((index) => {
    const outerArc = slicePath(now, index, 0.5, before)!.steps[0] as readonly number[]
    return outerArc.slice(5).map((angle) => Math.round((angle * 180) / Math.PI))
  })
  expect(halfWay).toEqual([
    [-90, 135],
    [45, 135],
    [180, 90],
  ])
})

test('rounded ends reach as far as flat ones', () => {
  expect(capAngle(50, 100)).toBeCloseTo(19.099, 3)
  const round = layOut(new DoughnutSeries({ ...source([1, 1]), cornerStyle: CornerStyle.bothCurve }))
  const flat = layOut(new DoughnutSeries(source([1, 1])))
  const [a, b] = [round, flat].map((pass) => boundsOf(slicePath(pass, 0, 1)!))
  expect(a.left).toBeCloseTo(b.left, 0)
  expect(a.right).toBeCloseTo(b.right, 0)
})

test('radial bars lie ring in ring and cover their share of the largest value', () => {
  const series = new RadialBarSeries({ ...source([10, 20, 50]), maximumValue: 40, gap: '0' })
  expect(sweeps(series)).toEqual([90, 180, 360])
  expect(layOut(series).points.map(({ innerRadius }) => Math.round(innerRadius))).toEqual([40, 53, 67])
})

test('annotations are placed and boxed by shares of half the chart', () => {
  const options = new CircularChartOptions({
    margin: insets(0),
    series: [new DoughnutSeries(source([1]))],
    annotations: [
      new CircularChartAnnotation({ width: '100%', height: '100%' }),
      new CircularChartAnnotation({ angle: 90, radius: '50%' }),
    ],
  })
  const pass = layOutCircle(options, circularPoints(options, new Set()), rect(0, 0, 300, 200), [])
  expect(placeAnnotations(options, pass)).toMatchObject([
    { location: { x: 150, y: 100 }, width: 100, height: 100 },
    { location: { x: 150, y: 150 } },
  ])
})
