import { useSyncExternalStore } from 'react'
import { AppStore } from '../framework/app_store'
import { reducerOf } from '../framework/component'
import type { JsonMap } from '../model/record'
import { SaleGlobalAction } from './action'
import { type ChosenLine, totalsOf } from './chosen_lines'

/** The customer and the products that are being chosen for an order, a contract or a trip. */
export interface SaleGlobalState {
  readonly chooseProductSpecs: readonly ChosenLine[]
  /** Empty while none is chosen. */
  readonly chooseCustomer: JsonMap
  readonly numCount: number
  readonly moneyCount: number
}

const initialState: SaleGlobalState = { chooseProductSpecs: [], chooseCustomer: {}, numCount: 0, moneyCount: 0 }

const reducer = reducerOf<SaleGlobalState>((on, put) => {
  on(SaleGlobalAction.changeChooseProductSpecs, (_, chooseProductSpecs) => ({
    chooseProductSpecs,
    ...totalsOf(chooseProductSpecs),
  }))
  on(SaleGlobalAction.changeChooseCustomer, put('chooseCustomer'))
})

const saleStore = new AppStore(initialState, reducer)
export const SaleGlobalStore = { saleStore }

export function changeLines(change: (lines: readonly ChosenLine[]) => readonly ChosenLine[]): void {
  const { chooseProductSpecs } = saleStore.state
  const next = change(chooseProductSpecs)
  if (next !== chooseProductSpecs) saleStore.dispatch(SaleGlobalAction.changeChooseProductSpecs(next))
}

/** What a control shows of the choice. It draws again only when `select` gives something else. */
export const useChosen = <T>(select: (chosen: SaleGlobalState) => T): T =>
  useSyncExternalStore(saleStore.watch, () => select(saleStore.state))
