import type { Context } from '../framework/component'
import type { Route } from '../framework/navigator'
import type { MenuItem } from '../model/user'
import { showToastMessage } from './toast'

/**
 * Whether a menu of the server may open a screen. One that needs more than its name then shows its frame only. "form" marks
 * those that store something new.
 */
const isForMenus: Readonly<Record<Route, boolean | 'form'>> = {
  splash: true,
  login: true,
  register: false,
  forget_password: false,
  main: true,
  dashboard: true,
  setting: false,
  userInfo: false,
  editPassword: false,
  loadUrl: false,
  customerClient: true,
  customerSigning: true,
  customerPublic: true,
  customerSearch: true,
  customerDating: true,
  customerDetail: true,
  customerInvoice: 'form',
  customerAdd: 'form',
  customerEdit: true,
  customerAddDating: false,
  customerAddContact: true,
  customerEditContact: true,
  customerAddInvoice: true,
  customerEditInvoice: true,
  customerMap: true,
  contract: true,
  contractDetail: true,
  contractRecord: true,
  contractCreate: 'form',
  contractEdit: true,
  contractInvoice: true,
  contractProduct: true,
  contractRecordList: true,
  contractPending: true,
  contractPendingDetail: true,
  contractAllot: true,
  sale: true,
  second: false,
  saleCustomerList: false,
  saleProductList: true,
  saleProductSpecList: true,
  saleProductSuccess: true,
  distribution: false,
  purchase: false,
  createSale: false,
  product: true,
  productDetail: true,
  bulletin: true,
  bulletinDetail: true,
  scheduleDetail: true,
  scheduleCreate: 'form',
  scheduleEdit: true,
  tripAdd: false,
  tripEditDating: false,
  tripAddDating: true,
  tripDetailed: true,
  saleRanking: true,
  teamRanking: true,
  countTrend: true,
  profitTrend: true,
  expenses: true,
}

const isKnownRoute = (route: string): route is Route => Object.hasOwn(isForMenus, route) && !!isForMenus[route as Route]

/** Opens what a menu item names; nothing for any other name. */
export async function openKnownRoute({ navigator }: Context, route: MenuItem['route']): Promise<void> {
  if (!route || !isKnownRoute(route)) return
  const result = await navigator.push(route)
  // Elsewhere the list below shows what a form has stored.
  if (isForMenus[route] === 'form' && result === true) showToastMessage('提交成功')
}
