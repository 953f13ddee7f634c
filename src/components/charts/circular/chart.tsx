import { degreeToPoint } from '../common/geometry'
import { ChartHost } from '../common/host'
import { drawPath } from '../common/path'
import { pointKind } from '../common/point_chart'
import type { Given } from '../common/settings'
import { placeCircularLabels } from './labels'
import { type CircularPass, circularPoints, findSlice, layOutCircle, placeAnnotations } from './layout'
import { CircularChartOptions } from './options'
import { slicePath, tracks } from './slices'

/** A pie, a doughnut or radial bars: the first of the series, one slice a point. */
export function KivCircularChart(props: Given<CircularChartOptions>) {
  const options = new CircularChartOptions(props)
  return (
    <ChartHost options={options} kind={circularKind} templates={options.annotations.map(({ content }) => content)} />
  )
}

const circularKind = pointKind<CircularChartOptions, CircularPass>({
  series: (options) => options.series[0],
  points: circularPoints,
  layOut: layOutCircle,
  labels: placeCircularLabels,
  find: findSlice,
  anchor(pass, index) {
    const { midAngle, innerRadius, outerRadius, center } = pass.points[index]
    return degreeToPoint(midAngle, (innerRadius + outerRadius) / 2, center)
  },
  tellsWhereLifted: true,
  templates: placeAnnotations,
  movesWhenToggled: true,
  paint(canvas, pass, style, share, from) {
    for (const track of tracks(pass)) drawPath(canvas, track.path, track.style)
    pass.points.forEach((_, index) => {
      const path = slicePath(pass, index, share, from)
      if (path) drawPath(canvas, path, style(index))
    })
  },
})
