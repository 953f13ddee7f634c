import type { ChartState, MakeKind } from '../common/chart'
import type { LegendItem } from '../legend/layout'
import { dashesOf, paintAxes } from './axis_painter'
import { placeDataLabels, type SeriesLabel } from './data_labels'
import { type BoundSeries, bindSeries, type CartesianPass, measureAxes } from './layout'
import type { CartesianOptions } from './options'
import { paintDataLabels, paintSeries } from './series_painter'

/** What painters, touches and behaviours of a chart with axes work on. */
export type CartesianChart = ChartState<CartesianOptions, CartesianPass>

export const cartesianKind: MakeKind<CartesianOptions, CartesianPass> = (chart) => {
  const axisRepaintNotifier = chart.notifier()
  let bound: BoundSeries | undefined
  let dataLabels: readonly SeriesLabel[] = []
  let wereVisible: readonly boolean[] = []

  /** The legend's switches outlive a new configuration, except where that shows or hides a series itself. */
  const followSettings = () => {
    const areVisible = chart.options.series.map(({ isVisible }) => isVisible)
    areVisible.forEach((isVisible, index) => {
      if (isVisible === (wereVisible[index] ?? true)) return
      if (isVisible) chart.toggled.delete(index)
      else chart.toggled.add(index)
    })
    for (const index of chart.toggled) if (index >= areVisible.length) chart.toggled.delete(index)
    wereVisible = areVisible
  }

  /** What the user zoomed to stays when the figures change. */
  const bind = () => {
    const former = bound
    bound = bindSeries(chart.options, (index) => !chart.toggled.has(index))
    for (const axis of bound.axes) {
      const old = former?.axes.find(({ name }) => name === axis.name)
      if (old?.isTouched) axis.zoomTo(old.zoomFactor, old.zoomPosition)
    }
    return bound
  }

  return {
    hasOuterMargin: true,
    pass() {
      followSettings()
      const isNew = !bound || (chart.reason !== 'redrawn' && chart.reason !== 'resized')
      const series = isNew ? bind() : bound!
      const pass = measureAxes(series, chart.options, chart.place(legendItems(series)))
      dataLabels = placeDataLabels(pass, chart.theme)
      return pass
    },
    layers: () => [
      {
        name: 'axes',
        repaint: axisRepaintNotifier,
        paint: (canvas) => paintAxes(canvas, chart.pass!, chart.options, chart.theme, false),
      },
      { name: 'series', repaint: chart.seriesRepaintNotifier, paint: (canvas) => paintSeries(canvas, chart) },
      {
        name: 'labels',
        repaint: chart.seriesRepaintNotifier,
        paint(canvas) {
          paintDataLabels(canvas, chart, dataLabels)
          paintAxes(canvas, chart.pass!, chart.options, chart.theme, true)
        },
      },
    ],
    touches: {},
    entries: () =>
      bound!.axes.some(({ isTouched }) => isTouched)
        ? undefined
        : chart.options.series.map(({ animationDuration }) => animationDuration),
  }
}

const legendItems = ({ series }: BoundSeries): LegendItem[] =>
  series
    .filter(({ settings }) => settings.isVisibleInLegend)
    .map(({ index, name, color, isVisible, settings }) => ({
      text: settings.legendItemText ?? name,
      index,
      isOff: !isVisible,
      color: settings.color ?? color,
      iconType: settings.legendIconType,
      seriesType: settings.type,
      markerShape: settings.markerSettings.isVisible ? settings.markerSettings.shape : undefined,
      isDashed: dashesOf(settings.dashArray).length > 0,
    }))
