import { actions, actionType } from '../framework/action'
import type { JsonMap } from '../model/record'
import type { ChosenLine } from './chosen_lines'

export const SaleGlobalAction = actions('SaleGlobalAction', {
  /** The totals follow the lines by themselves. */
  changeChooseProductSpecs: actionType<readonly ChosenLine[]>(),
  changeChooseCustomer: actionType<JsonMap>(),
})
