import { elementShare, seriesShare } from '../common/animation'
import type { MakeKind } from '../common/chart'
import { ChartHost } from '../common/host'
import { drawPath, isPointInPolygon, Path } from '../common/path'
import { PointBehaviour } from '../common/point_behaviour'
import { drawPointLabel, type PointLabel } from '../common/point_labels'
import { pointLegendItems } from '../common/points'
import type { Given } from '../common/settings'
import { placeFunnelLabels } from './labels'
import { type FunnelPass, funnelPoints, layOutFunnel } from './layout'
import { FunnelChartOptions } from './options'

/** A stack of segments, as high as their values and narrowing into a neck. */
export const KivFunnelChart = (props: Given<FunnelChartOptions>) => (
  <ChartHost options={new FunnelChartOptions(props)} kind={funnelKind} />
)

const funnelKind: MakeKind<FunnelChartOptions, FunnelPass> = (chart) => {
  let labels: readonly PointLabel[] = []
  const behaviour = new PointBehaviour(chart, {
    series: () => chart.options.series,
    find: (at) => {
      const index = chart.pass?.points.findIndex(
        ({ isVisible, pathRegion }) => isVisible && isPointInPolygon(pathRegion, at),
      )
      return index === -1 ? undefined : index
    },
  })

  return {
    touches: behaviour.touches,
    entries: () => [chart.options.series.animationDuration],

    pass() {
      const points = funnelPoints(chart.options, chart.toggled)
      behaviour.follow(points)
      const plot = chart.place(pointLegendItems(points, chart.options.series))
      const pass = layOutFunnel(chart.options, points, plot, behaviour.explodedPoints)
      labels = placeFunnelLabels(chart.options, pass, chart.theme)
      return pass
    },

    layers: () => [
      {
        name: 'series',
        repaint: chart.seriesRepaintNotifier,
        paint(canvas) {
          const { points, chartAreaRect } = chart.pass!
          const share = chart.entryReason === 'toggled' ? 1 : seriesShare(chart.entryValue())
          if (share < 1) {
            // The funnel rises from the bottom.
            canvas.beginPath()
            canvas.rect(0, chartAreaRect.bottom * (1 - share), chartAreaRect.right, chartAreaRect.bottom * share)
            canvas.clip()
          }
          points.forEach((point, index) => {
            if (point.isVisible) drawPath(canvas, new Path().polygon(point.pathRegion), behaviour.style(point, index))
          })
        },
      },
      {
        name: 'labels',
        repaint: chart.seriesRepaintNotifier,
        paint(canvas) {
          const fade = chart.entryReason === 'toggled' ? 1 : elementShare(chart.entryValue())
          const { dataLabelSettings } = chart.options.series
          if (fade) for (const label of labels) drawPointLabel(canvas, label, dataLabelSettings, fade)
        },
      },
    ],
  }
}
