import { reducerOf } from '../framework/component'
import { AppStore } from '../global_store/app_store'
import type { JsonMap } from '../model/record'
import { SaleGlobalAction } from './action'

/** The customer and the products that are being chosen for an order, a contract or a trip. */
export interface SaleGlobalState {
  readonly chooseProductSpecs: readonly JsonMap[]
  /** Empty while none is chosen. */
  readonly chooseCustomer: JsonMap
  readonly numCount: number
  readonly moneyCount: number
}

export const initialSaleGlobalState: SaleGlobalState = {
  chooseProductSpecs: [],
  chooseCustomer: {},
  numCount: 0,
  moneyCount: 0,
}

const reducer = reducerOf<SaleGlobalState>((on, put) => {
  on(SaleGlobalAction.changeChooseProductSpecs, put('chooseProductSpecs'))
  on(SaleGlobalAction.changeChooseCustomer, put('chooseCustomer'))
  on(SaleGlobalAction.changeNumCount, put('numCount'))
  on(SaleGlobalAction.changeMoneyCount, put('moneyCount'))
})

export const SaleGlobalStore = {
  saleStore: new AppStore(initialSaleGlobalState, reducer, [
    'chooseProductSpecs',
    'chooseCustomer',
    'numCount',
    'moneyCount',
  ]),
}
