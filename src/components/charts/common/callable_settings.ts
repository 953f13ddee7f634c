import { ActivationMode } from './enums'
import type { Point } from './geometry'
import { Settings } from './settings'

/** What a chart shows over its plot area when it is touched. */
export interface TouchAnswer {
  show(at: Point): void
  hide(): void
}

/** The charts that the settings belong to. */
const answers = new WeakMap<CallableSettings, () => TouchAnswer | undefined>()

/** The settings of such an answer. A screen that keeps them can call it from its own code. */
export abstract class CallableSettings extends Settings {
  readonly enable: boolean = false
  abstract readonly activationMode: ActivationMode

  /** As a touch at this place of the plot area would. */
  show(x: number, y: number) {
    if (this.enable && this.activationMode !== ActivationMode.none) answers.get(this)?.()?.show({ x, y })
  }

  hide() {
    answers.get(this)?.()?.hide()
  }
}

/** From now on the settings among the options call what the chart answers under the same name. */
export function connectCalls(options: object, chart: ReadonlyMap<string, TouchAnswer>) {
  for (const [name, value] of Object.entries(options)) {
    if (value instanceof CallableSettings) answers.set(value, () => chart.get(name))
  }
}
