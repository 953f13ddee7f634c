import { actions, actionType } from '../framework/action'
import type { JsonMap } from '../model/record'

export const SaleGlobalAction = actions('SaleGlobalAction', {
  changeChooseProductSpecs: actionType<readonly JsonMap[]>(),
  changeChooseCustomer: actionType<JsonMap>(),
  changeNumCount: actionType<number>(),
  changeMoneyCount: actionType<number>(),
})
