import { getSalePurchase, purchaseStore } from '../../api/sales'
import { quantityPage } from './quantity_page'

/** Asks for some of an order to be bought. */
export const SalePurchasePage = quantityPage('SalePurchase', {
  title: '采购',
  load: getSalePurchase,
  store: purchaseStore,
  open: ['tz', '该订单已通知'],
  done: 'purchaseamount',
  wanted: 'poor',
  person: ['Create Purchase', '请选择采购人'],
})
