import type { TemplatePlace } from '../templates/templates'
import { elementShare, seriesShare } from './animation'
import type { MakeKind } from './chart'
import type { Point, Rect } from './geometry'
import type { ChartOptions } from './options'
import type { StyleOptions } from './path'
import { PointBehaviour } from './point_behaviour'
import { drawPointLabel, type PointLabel } from './point_labels'
import { type PointInfo, type PointSeries, pointLegendItems } from './points'
import type { Canvas } from './text'
import type { ChartTheme } from './theme'

/** What a chart without axes has of its own; everything else is the same for all of them. */
export interface PointChart<Options extends ChartOptions, Pass extends { readonly points: readonly PointInfo[] }> {
  series(options: Options): PointSeries | undefined
  points(options: Options, toggled: ReadonlySet<number>): readonly PointInfo[]
  layOut(options: Options, points: readonly PointInfo[], plot: Rect, explodedPoints: readonly number[]): Pass
  labels(options: Options, pass: Pass, theme: ChartTheme): readonly PointLabel[]
  /** The index of the point at a place. */
  find(pass: Pass, at: Point): number | undefined
  /** `share` runs from 0 to 1 while the chart enters. */
  paint(canvas: Canvas, pass: Pass, style: (index: number) => StyleOptions, share: number, from?: Pass): void
  templates?(options: Options, pass: Pass): readonly TemplatePlace[]
  /** Whether the points move to their new places when the legend switches one of them. */
  readonly movesWhenToggled: boolean
}

export const pointKind =
  <Options extends ChartOptions, Pass extends { readonly points: readonly PointInfo[] }>(
    own: PointChart<Options, Pass>,
  ): MakeKind<Options, Pass> =>
  (chart) => {
    let labels: readonly PointLabel[] = []
    const series = () => own.series(chart.options)
    const behaviour = new PointBehaviour(chart, { series, find: (at) => chart.pass && own.find(chart.pass, at) })

    return {
      touches: behaviour.touches,
      templates: () => (chart.pass && own.templates?.(chart.options, chart.pass)) ?? [],
      entries: () => [chart.reason !== 'toggled' || own.movesWhenToggled ? (series()?.animationDuration ?? 0) : 0],

      pass() {
        const points = own.points(chart.options, chart.toggled)
        behaviour.follow(points)
        const plot = chart.place(pointLegendItems(points, series()))
        const pass = own.layOut(chart.options, points, plot, behaviour.explodedPoints)
        labels = own.labels(chart.options, pass, chart.theme)
        return pass
      },

      layers: () => [
        {
          name: 'series',
          repaint: chart.seriesRepaintNotifier,
          paint(canvas) {
            const pass = chart.pass!
            const style = (index: number) => behaviour.style(pass.points[index], index)
            own.paint(canvas, pass, style, seriesShare(chart.entryValue()), chart.entryFrom)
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
