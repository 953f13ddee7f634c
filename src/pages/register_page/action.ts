import { actions, actionType } from '../../framework/action'
import type { ProductSpec } from '../../model/product_spec'
import type { JsonMap } from '../../model/record'

interface Change {
  /** The editions that the server offers, and the `value` of the one that it proposes. */
  readonly lists?: readonly ProductSpec[]
  readonly select?: unknown
  readonly isPrivacyChecked?: boolean
}

export const RegisterAction = actions('RegisterAction', {
  register: actionType<JsonMap>(),
  changeState: actionType<Change>(),
  changeBusy: actionType<boolean>(),
})
