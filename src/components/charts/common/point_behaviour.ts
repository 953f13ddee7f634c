import type { TouchAnswer } from './callable_settings'
import type { ChartState } from './chart'
import { ActivationMode } from './enums'
import type { Point } from './geometry'
import type { Touches } from './gestures'
import type { ChartOptions } from './options'
import type { StyleOptions } from './path'
import type { PointInfo, PointSeries } from './points'

/**
 * Which points of a chart without axes stand out, and what a touch does to them. The choices are indexes, as those of
 * the legend: they outlast every pass.
 */
export class PointBehaviour<Options extends ChartOptions> {
  explodedPoints: readonly number[] = []
  selectionData: readonly number[] = []
  /** The point that the last finger went down on. */
  active?: number
  readonly touches: Touches
  #isSeeded = false

  constructor(
    private readonly chart: ChartState<Options>,
    private readonly about: {
      readonly series: () => PointSeries | undefined
      readonly find: (at: Point) => number | undefined
      readonly tooltip: Pick<TouchAnswer, 'show'>
    },
  ) {
    let downAt: Point | undefined
    this.touches = {
      pointerDown: (at) => {
        downAt = at
        this.active = about.find(at)
      },
      pointerUp: (at, _pointer, isCancelled) => {
        if (!isCancelled) this.#act(ActivationMode.singleTap, at)
      },
      doubleTap: () => this.#act(ActivationMode.doubleTap, downAt!),
      longPress: () => this.#act(ActivationMode.longPress, downAt!),
    }
  }

  /** At each pass: the choices that the series starts with count once, those beyond its points no more. */
  follow(points: readonly unknown[]) {
    const series = this.about.series()
    if (series && points.length && !this.#isSeeded) {
      this.#isSeeded = true
      const { explode, explodeAll, explodeIndex, initialSelectedDataIndexes } = series
      if (explode) this.explodedPoints = explodeAll ? [...points.keys()] : [explodeIndex ?? -1]
      this.selectionData = [...new Set(initialSelectedDataIndexes)]
    }
    const isThere = (index: number) => index in points
    this.explodedPoints = this.explodedPoints.filter(isThere)
    this.selectionData = this.selectionData.filter(isThere)
    if (this.active !== undefined && !isThere(this.active)) this.active = undefined
  }

  /** How a point is painted now. Borders wait for the end of the entry animation. */
  style(point: PointInfo, index: number): StyleOptions {
    const { selectionSettings: look, opacity } = this.about.series()!
    const isSelected = this.selectionData.includes(index)
    const chosen: StyleOptions = isSelected
      ? {
          fill: look.selectedColor,
          strokeColor: look.selectedBorderColor,
          strokeWidth: look.selectedBorderWidth,
          opacity: look.selectedOpacity,
        }
      : {
          fill: look.unselectedColor,
          strokeColor: look.unselectedBorderColor,
          strokeWidth: look.unselectedBorderWidth,
          opacity: look.unselectedOpacity,
        }
    const { fill, strokeColor, strokeWidth, ...rest } = look.enable && this.selectionData.length ? chosen : { opacity }
    return {
      ...rest,
      fill: fill ?? point.fill,
      strokeColor: strokeColor ?? point.borderColor,
      strokeWidth: this.chart.animateCompleted ? (strokeWidth ?? point.borderWidth) : 0,
    }
  }

  #act(gesture: ActivationMode, at: Point) {
    const series = this.about.series()
    if (this.active === undefined || !series) return
    const index = this.active
    const { selectionGesture, enableMultiSelection, tooltipBehavior } = this.chart.options
    if (series.explode && series.explodeGesture === gesture) {
      this.explodedPoints = this.explodedPoints.includes(index) ? [] : [index]
      this.chart.redraw()
    }
    if (series.selectionSettings.enable && selectionGesture === gesture) {
      this.selectionData = choose(this.selectionData, index, enableMultiSelection)
      this.chart.seriesRepaintNotifier.increment()
    }
    if (tooltipBehavior.enable && tooltipBehavior.activationMode === gesture) this.about.tooltip.show(at)
  }
}

/** Touching the only chosen point again lets it go; with several allowed, each touch turns one on or off. */
function choose(chosen: readonly number[], index: number, isMulti: boolean): readonly number[] {
  const others = chosen.filter((each) => each !== index)
  const isChosen = others.length < chosen.length
  if (isMulti) return isChosen ? others : [...chosen, index]
  return isChosen && !others.length ? [] : [index]
}
