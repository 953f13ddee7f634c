import { drawPicture } from '../cartesian/markers'
import { CategoryAxis } from '../cartesian/options'
import type { CartesianChartPoint } from '../cartesian/points'
import type { SeriesState } from '../cartesian/series'
import type { CartesianChart } from '../cartesian/state'
import { contains, grow, type Point, rect } from '../common/geometry'
import { labelText } from '../common/numbers'
import type { TooltipPoint } from '../common/tooltip_point'

/** A thumb may miss a marker by so much. */
const tolerance = 15

/** What the tooltip says of the point under a touch. Of several the one drawn last counts. */
export function findTooltipPoint(chart: CartesianChart, at: Point): (() => TooltipPoint) | undefined {
  const { axisClipRect, series } = chart.pass!
  if (!contains(axisClipRect, at)) return undefined
  const inView = grow(axisClipRect, 1)
  for (const each of [...series].reverse()) {
    if (!each.isVisible || !each.settings.enableTooltip) continue
    const { width, height } = each.settings.markerSettings
    const point = each.points.findLast((point) => {
      if (point.isGap || point.isDrop) return false
      const place = each.locate(point)
      const region = grow(rect(place.x - width, place.y - height, 2 * width, 2 * height), tolerance)
      return contains(region, at) && contains(inView, place)
    })
    if (point) return () => describe(chart, each, point)
  }
  return undefined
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
