import { list, mapOf, RawMap } from '../model/record'
import { OrderProder, Sales } from '../model/sales'
import { getStatus } from './customer'
import { customsOf } from './customs'
import { plainRead, read, write } from './operation'
import { choices, completePageOf, dataList, pageOf, recordFrom, single, wholeRecord } from './result'

export const getSalesList = read('v1/sales/sales', completePageOf(Sales))
export const getUser = plainRead('v1/contract/getUsers', choices)

export const getSale = read('v1/sales/getPorder/', recordFrom(single(Sales)))
export const getSaleOrder = read('v1/sales/getOrdersProduct', pageOf(OrderProder))
export const getDeliverOrder = read('v1/sales/getDeliverOrder', pageOf(RawMap))
export const getPurchaseDemand = read('v1/porder/getPurchaseDemand', pageOf(RawMap))
export const complete = write('v1/sales/complete/')
const remove = write('v1/sales/destroy/')

export { remove as delete }

export const getSaleDistribution = read('v1/sales/getDistribution/', wholeRecord)
export const getSalePurchase = read('v1/sales/getPurchase/', wholeRecord)
/** The users who hold the named permission. */
export const getPermissionUsers = read('v1/sales/getPermissions/', choices)
export const distributionStore = write('v1/sales/distribution')
export const purchaseStore = write('v1/sales/purchase')

export const createSale = write('v1/sales/store')
export const updateSale = write('v1/sales/update')
/** The lines of an order, as the order form holds them. Without one that cannot be read none came: saving would lose it. */
export const getPorderOrders = read(
  'v1/sales/getPorderOrders/',
  recordFrom(dataList((json, key) => list(json, key).map(mapOf))),
)
/** The choices of a setting of orders. */
export const getConfig = getStatus
export const getCustoms = customsOf('sales')
/** The products to choose from, each as it came. */
export const getProduct = read('v1/product/list', pageOf(RawMap))
