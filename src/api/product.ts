import { Product } from '../model/product'
import { map, maps } from '../model/record'
import { read } from './operation'
import { completePageOf, dataList, dataRecord, recordFrom } from './result'

export const getProductsList = read('v1/product/list', completePageOf(Product))
/** The top of the tree of categories. */
export const getProductCategory = read(
  'v1/customer/product/category/tree',
  recordFrom(dataList((json, key) => maps(map(json, key), 'list'))),
)
export const getProduct = read('v1/product/getOne/', dataRecord)
export const getProductSpec = read('v1/product/getProductSpecs/', recordFrom(dataList(maps)))
