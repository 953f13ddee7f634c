import type { Context } from '../framework/component'
import type { PlainRoute, Route } from '../framework/navigator'
import type { MenuItem } from '../model/user'

/** The screens that a menu of the server may open. One that needs more than its name then shows its frame only. */
const knownRoutes: ReadonlySet<string> = new Set<Route>([
  'splash',
  'login',
  'main',
  'dashboard',
  'customerClient',
  'customerSigning',
  'customerPublic',
  'customerInvoice',
  'customerSearch',
  'customerDetail',
  'customerAdd',
  'customerEdit',
  'customerAddContact',
  'customerEditContact',
  'customerAddInvoice',
  'customerEditInvoice',
  'customerDating',
  'customerMap',
  'sale',
  'saleProductList',
  'saleProductSpecList',
  'saleProductSuccess',
  'product',
  'productDetail',
  'contract',
  'contractDetail',
  'contractInvoice',
  'contractRecord',
  'contractCreate',
  'contractEdit',
  'contractProduct',
  'contractRecordList',
  'contractPending',
  'contractPendingDetail',
  'contractAllot',
  'bulletin',
  'bulletinDetail',
  'scheduleDetail',
  'scheduleCreate',
  'scheduleEdit',
  'tripAddDating',
  'tripDetailed',
  'saleRanking',
  'teamRanking',
  'countTrend',
  'profitTrend',
  'expenses',
])

const isKnownRoute = (route: string): route is PlainRoute => knownRoutes.has(route)

/** Opens what a menu item names; nothing for any other name. */
export function openKnownRoute({ navigator }: Context, route: MenuItem['route']): void {
  if (route && isKnownRoute(route)) void navigator.push(route)
}
