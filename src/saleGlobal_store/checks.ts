import { SaleGlobalStore } from './store'

// What a form that needs a choice says when there is none.

export const checkCustomer = () => (SaleGlobalStore.saleStore.state.chooseCustomer.id ? undefined : '请选择客户')

export const checkProducts = () =>
  SaleGlobalStore.saleStore.state.chooseProductSpecs.length === 0 ? '请选择产品' : undefined
