import { ActivationMode } from '../common/enums'
import { Settings } from '../common/settings'
import type { Color } from '../common/theme'

/**
 * What the trackball and the crosshair have in common. Their lines take the theme's colour; a colour and dashes of
 * their own are kept, but not drawn.
 */
export abstract class FollowerSettings extends Settings {
  readonly enable: boolean = false
  readonly lineWidth: number = 1
  readonly lineColor?: Color
  readonly lineDashArray?: readonly number[]
  readonly activationMode: ActivationMode = ActivationMode.longPress
  readonly shouldAlwaysShow: boolean = false
  /** In milliseconds, from the end of the touch. */
  readonly hideDelay: number = 0
}
