import type { CartesianChart } from '../cartesian/chart_options'
import { CallableSettings } from '../common/callable_settings'
import { ActivationMode } from '../common/enums'
import type { Point } from '../common/geometry'
import type { Color } from '../common/theme'
import { TouchLayer, type TouchLayerOptions } from './touch_layer'

/**
 * What the trackball and the crosshair have in common. Their lines take the theme's colour; a colour and dashes of
 * their own are kept, but not drawn.
 */
export abstract class FollowerSettings extends CallableSettings {
  readonly lineWidth: number = 1
  readonly lineColor?: Color
  readonly lineDashArray?: readonly number[]
  readonly activationMode: ActivationMode = ActivationMode.longPress
  readonly shouldAlwaysShow: boolean = false
  /** In milliseconds, from the end of the touch. */
  readonly hideDelay: number = 0

  /** The layer in which it is drawn over a chart, also when a screen calls it. */
  protected followOn(
    chart: CartesianChart,
    newest: () => this,
    { name, ...answers }: Pick<TouchLayerOptions<Point>, 'name' | 'find' | 'paint'>,
  ) {
    const layer = new TouchLayer<Point>({ name, repaint: chart.notifier(), ...answers })
    chart.answers.set(`${name}Behavior`, {
      show: (at) => layer.show(at),
      hide() {
        const { shouldAlwaysShow, hideDelay } = newest()
        if (!shouldAlwaysShow) layer.hide(hideDelay)
      },
    })
    return layer
  }
}
