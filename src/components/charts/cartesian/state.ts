import type { MakeKind } from '../common/chart'
import { ChartDataLabelPosition, TickPosition } from '../common/enums'
import type { Layer } from '../common/layers'
import type { LegendItem } from '../legend/layout'
import type { AxisState } from './axis'
import { dashesOf, paintAxes } from './axis_painter'
import type { CartesianOptions } from './chart_options'
import { placeDataLabels, type SeriesLabel } from './data_labels'
import { answerTouches } from './gestures'
import { bindSeries, measureAxes } from './layout'
import type { BoundSeries, CartesianPass } from './pass'
import { paintDataLabels, paintSeries } from './series_painter'

export const cartesianKind: MakeKind<CartesianOptions, CartesianPass> = (chart) => {
  const { selection, ...answers } = answerTouches(chart)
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

  // A pan redraws axes and lines alike: one canvas for both takes half the time of two.
  const seriesLayer: Layer = {
    name: 'series',
    repaint: chart.seriesRepaintNotifier,
    paint(canvas) {
      paintAxes(canvas, chart.pass!, chart.options, chart.theme, false)
      paintSeries(canvas, chart, selection)
    },
  }
  const labelLayer: Layer = {
    name: 'labels',
    repaint: chart.seriesRepaintNotifier,
    paint(canvas) {
      paintDataLabels(canvas, chart, dataLabels)
      paintAxes(canvas, chart.pass!, chart.options, chart.theme, true)
    },
  }

  return {
    hasOuterMargin: true,
    pass() {
      followSettings()
      const isNew = !bound || (chart.reason !== 'redrawn' && chart.reason !== 'resized')
      const series = isNew ? bind() : bound!
      const pass = measureAxes(series, chart.options, chart.place(legendItems(series)))
      dataLabels = placeDataLabels(pass, chart.theme)
      answers.laidOut(pass)
      return pass
    },
    layers: (): Layer[] => [
      seriesLayer,
      ...(dataLabels.length || bound!.axes.some(hasInsideParts) ? [labelLayer] : []),
      ...answers.layers(),
    ],
    touches: answers.touches,
    followsFingers: answers.followsFingers,
    stop: answers.stop,
    entries: () =>
      bound?.axes.some(({ isTouched }) => isTouched)
        ? undefined
        : chart.options.series.map(({ animationDuration }) => animationDuration),
  }
}

const hasInsideParts = ({ settings }: AxisState) =>
  settings.tickPosition === TickPosition.inside || settings.labelPosition === ChartDataLabelPosition.inside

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
