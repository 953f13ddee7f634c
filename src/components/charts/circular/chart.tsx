import { elementShare, seriesShare } from '../common/animation'
import type { MakeKind } from '../common/chart'
import { ChartHost } from '../common/host'
import { drawPath } from '../common/path'
import { PointBehaviour } from '../common/point_behaviour'
import { drawPointLabel, type PointLabel } from '../common/point_labels'
import { pointLegendItems } from '../common/points'
import type { Given } from '../common/settings'
import { placeCircularLabels } from './labels'
import { barShare, type CircularPass, circularPoints, findSlice, layOutCircle, placeAnnotations } from './layout'
import { CircularChartOptions } from './options'
import { slicePath, tracks } from './slices'

/** A pie, a doughnut or radial bars: the first of the series, one slice a point. */
export function KivCircularChart(props: Given<CircularChartOptions>) {
  const options = new CircularChartOptions(props)
  return (
    <ChartHost options={options} kind={circularKind} templates={options.annotations.map(({ content }) => content)} />
  )
}

const circularKind: MakeKind<CircularChartOptions, CircularPass> = (chart) => {
  let labels: readonly PointLabel[] = []
  const series = () => chart.options.series.at(0)
  const behaviour = new PointBehaviour(chart, {
    series,
    find: (at) => chart.pass && findSlice(chart.pass, at),
  })

  return {
    touches: behaviour.touches,
    entries: () => [series()?.animationDuration ?? 0],
    templates: () => (chart.pass ? placeAnnotations(chart.options.annotations, chart.pass) : []),

    pass() {
      const points = circularPoints(chart.options, chart.toggled)
      behaviour.follow(points)
      const entries = pointLegendItems(points, series())
      const plot = chart.place(
        entries.map((item, index) => ({ ...item, share: barShare(series()!, points, points[index]) })),
      )
      const pass = layOutCircle(chart.options, points, plot, behaviour.explodedPoints)
      labels = placeCircularLabels(pass, chart.theme)
      return pass
    },

    layers: () => [
      {
        name: 'series',
        repaint: chart.seriesRepaintNotifier,
        paint(canvas) {
          const pass = chart.pass!
          const share = seriesShare(chart.entryValue())
          for (const { path, style } of tracks(pass)) drawPath(canvas, path, style)
          pass.points.forEach((point, index) => {
            const path = slicePath(pass, index, share, chart.entryFrom)
            if (path) drawPath(canvas, path, behaviour.style(point, index))
          })
        },
      },
      {
        name: 'labels',
        repaint: chart.seriesRepaintNotifier,
        paint(canvas) {
          const fade = elementShare(chart.entryValue())
          if (fade) for (const label of labels) drawPointLabel(canvas, label, series()!.dataLabelSettings, fade)
        },
      },
    ],
  }
}
