import { actions, actionType } from '../../framework/action'
import type { ProductSpec } from '../../model/product_spec'

interface Change {
  /** The editions that the server offers, and the `value` of the one that it proposes. */
  readonly lists?: readonly ProductSpec[]
  readonly select?: unknown
  readonly isPrivacyChecked?: boolean
}

export const RegisterAction = actions('RegisterAction', {
  register: actionType(),
  changeState: actionType<Change>(),
})
