import { ChartHost } from '../common/host'
import { drawPath, Path } from '../common/path'
import { pointKind } from '../common/point_chart'
import type { Given } from '../common/settings'
import { placeFunnelLabels } from './labels'
import { type FunnelPass, findSegment, funnelPoints, layOutFunnel } from './layout'
import { FunnelChartOptions } from './options'

/** A stack of segments, as high as their values and narrowing into a neck. */
export const KivFunnelChart = (props: Given<FunnelChartOptions>) => (
  <ChartHost options={new FunnelChartOptions(props)} kind={funnelKind} />
)

const funnelKind = pointKind<FunnelChartOptions, FunnelPass>({
  series: (options) => options.series,
  points: funnelPoints,
  layOut: layOutFunnel,
  labels: placeFunnelLabels,
  find: findSegment,
  anchor: ({ points }, index) => points[index].regionCenter,
  hasTooltipHeader: true,
  isReadyAtOnce: true,
  movesWhenToggled: false,
  paint(canvas, { points, chartAreaRect }, style, share) {
    if (share < 1) {
      // The funnel rises from the bottom.
      canvas.beginPath()
      canvas.rect(0, chartAreaRect.bottom * (1 - share), chartAreaRect.right, chartAreaRect.bottom * share)
      canvas.clip()
    }
    points.forEach(({ isVisible, pathRegion }, index) => {
      if (isVisible) drawPath(canvas, new Path().polygon(pathRegion), style(index))
    })
  },
})
