import { makeTooltip } from '../interaction/tooltip'
import type { TemplatePlace } from '../templates/templates'
import { elementShare, seriesShare } from './animation'
import type { MakeKind } from './chart'
import { TooltipPosition } from './enums'
import { type Point, type Rect, rect } from './geometry'
import type { ChartOptions } from './options'
import type { StyleOptions } from './path'
import { PointBehaviour } from './point_behaviour'
import { drawPointLabel, type PointLabel } from './point_labels'
import { type PointInfo, type PointSeries, pointLegendItems, tooltipTexts } from './points'
import type { Canvas } from './text'
import type { ChartTheme } from './theme'
import type { TooltipPoint } from './tooltip_point'

/** What a chart without axes has of its own; everything else is the same for all of them. */
interface PointChart<Options extends ChartOptions, Pass extends { readonly points: readonly PointInfo[] }> {
  series(options: Options): PointSeries | undefined
  points(options: Options, toggled: ReadonlySet<number>): readonly PointInfo[]
  layOut(options: Options, points: readonly PointInfo[], plot: Rect, explodedPoints: readonly number[]): Pass
  labels(options: Options, pass: Pass, theme: ChartTheme): readonly PointLabel[]
  /** The index of the point at a place. */
  find(pass: Pass, at: Point): number | undefined
  /** Where the tooltip of a point stands. */
  anchor(pass: Pass, index: number): Point
  /** The tooltip's first line is the name of the series, if it has one. */
  readonly hasTooltipHeader?: boolean
  /** The tooltip tells of the point where the finger was lifted; otherwise of the one that it went down on. */
  readonly tellsWhereLifted?: boolean
  /** Borders and tooltips don't wait for the end of the entry animation. */
  readonly isReadyAtOnce?: boolean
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
    const tooltip = makeTooltip(chart, (at): (() => TooltipPoint) | undefined => {
      const index = own.tellsWhereLifted ? find(at) : behaviour.active
      if (index === undefined || !series()?.enableTooltip) return undefined
      return () => {
        const isAtTouch = chart.options.tooltipBehavior.tooltipPosition === TooltipPosition.pointer
        return {
          ...tooltipTexts(chart.pass!.points[index], series()!),
          anchor: isAtTouch ? at : own.anchor(chart.pass!, index),
          bounds: rect(0, 0, chart.view.plot.width, chart.view.plot.height),
          header: own.hasTooltipHeader ? series()!.name : undefined,
        }
      }
    })
    const find = (at: Point) => chart.pass && own.find(chart.pass, at)
    const behaviour = new PointBehaviour(chart, { series, find, tooltip })
    chart.answers.set('tooltipBehavior', {
      hide: tooltip.hide,
      show(at) {
        behaviour.active = find(at)
        tooltip.show(at)
      },
    })

    return {
      isReadyAtOnce: own.isReadyAtOnce,
      touches: behaviour.touches,
      stop: () => tooltip.stop(),
      templates: () => (chart.pass && own.templates?.(chart.options, chart.pass)) ?? [],
      entries: () => [chart.reason !== 'toggled' || own.movesWhenToggled ? (series()?.animationDuration ?? 0) : 0],

      pass() {
        // A point that moved out of line takes its tooltip along.
        if (chart.reason === 'redrawn') tooltip.refresh()
        else tooltip.hide()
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
        tooltip.layer,
      ],
    }
  }
