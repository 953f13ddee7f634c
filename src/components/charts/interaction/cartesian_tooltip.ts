import type { CartesianChart } from '../cartesian/chart_options'
import { drawPicture } from '../cartesian/markers'
import { CategoryAxis } from '../cartesian/options'
import type { CartesianChartPoint } from '../cartesian/points'
import type { SeriesState } from '../cartesian/series'
import { isEntering } from '../cartesian/series_painter'
import { contains, grow, type Point } from '../common/geometry'
import { labelText } from '../common/numbers'
import type { TooltipPoint } from '../common/tooltip_point'

/** A thumb may miss a marker by so much. */
const tolerance = 15

/** What the tooltip says of the nearest point within reach; of two in one place, of the one drawn last. */
export function findTooltipPoint(chart: CartesianChart, at: Point): (() => TooltipPoint) | undefined {
  const { axisClipRect, series } = chart.pass!
  const inView = grow(axisClipRect, 1)
  let found: (() => TooltipPoint) | undefined
  let least = Number.POSITIVE_INFINITY
  for (const each of series) {
    if (!each.isVisible || !each.settings.enableTooltip || isEntering(chart, each)) continue
    const { width, height } = each.settings.markerSettings
    for (const point of each.points) {
      if (point.isGap || point.isDrop) continue
      const place = each.locate(point)
      const [besides, above] = [Math.abs(place.x - at.x), Math.abs(place.y - at.y)]
      const distance = Math.hypot(besides, above)
      if (besides > width + tolerance || above > height + tolerance || distance > least) continue
      if (!contains(inView, place)) continue
      least = distance
      found = () => describe(chart, each, point)
    }
  }
  return found
}

function describe(chart: CartesianChart, series: SeriesState, point: CartesianChartPoint): TooltipPoint {
  const { decimalPlaces } = chart.options.tooltipBehavior
  const { markerSettings } = series.settings
  const { isVisible, height, borderWidth, shape } = markerSettings
  const isCategory = series.xAxis.settings instanceof CategoryAxis
  const x = isCategory ? String(point.x) : labelText(point.xValue, decimalPlaces)
  const y = labelText(point.yValue, decimalPlaces)
  return {
    anchor: series.locate(point),
    padding: isVisible ? (height + borderWidth) / 2 : 2,
    bounds: chart.pass!.axisClipRect,
    header: series.name,
    text: `${x} : ${y}`,
    tokens: { 'point.x': x, 'point.y': y, 'series.name': series.settings.name, 'point.size': 'null' },
    marker: {
      shape,
      color: point.color ?? series.color,
      drawPicture: (canvas, at) =>
        drawPicture(canvas, markerSettings, at, () => chart.tooltipRepaintNotifier.increment()),
    },
  }
}
