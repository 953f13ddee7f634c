import { RawMap } from '../model/record'
import { OrderProder, Sales } from '../model/sales'
import { customsOf } from './customs'
import { plainRead, read, write } from './operation'
import { completePageOf, mapWithData, pageOf, rawMap, recordFrom } from './result'

export const getSalesList = read('v1/sales/sales', completePageOf(Sales))
export const getUser = plainRead('v1/contract/getUsers', mapWithData)

export const getSale = read('v1/sales/getPorder/', recordFrom(Sales.fromJson))
export const getSaleOrder = read('v1/sales/getOrdersProduct', pageOf(OrderProder))
export const getDeliverOrder = read('v1/sales/getDeliverOrder', pageOf(RawMap))
export const getPurchaseDemand = read('v1/porder/getPurchaseDemand', pageOf(RawMap))
export const complete = write('v1/sales/complete/', rawMap)
const remove = write('v1/sales/destroy/', rawMap)

export { remove as delete }

export const getSaleDistribution = read('v1/sales/getDistribution/', rawMap)
export const getSalePurchase = read('v1/sales/getPurchase/', rawMap)
/** The users who hold the named permission. */
export const getPermissionUsers = read('v1/sales/getPermissions/', rawMap)
export const distributionStore = write('v1/sales/distribution', rawMap)
export const purchaseStore = write('v1/sales/purchase', rawMap)

export const createSale = write('v1/sales/store', rawMap)
export const updateSale = write('v1/sales/update', rawMap)
export const getPorderOrders = read('v1/sales/getPorderOrders/', rawMap)
export const getConfig = read('v1/system/config/getConfigs', rawMap)
export const getCustoms = customsOf('sales')
/** The products to choose from, each as it came. */
export const getProduct = read('v1/product/list', pageOf(RawMap))
