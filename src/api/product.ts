import { Product } from '../model/product'
import { map, maps } from '../model/record'
import { read } from './operation'
import { completePageOf, dataRecord, picked } from './result'

export const getProductsList = read('v1/product/list', completePageOf(Product))
export const getProductCategory = read('v1/customer/product/category/tree', picked({ data: map }))
export const getProduct = read('v1/product/getOne/', dataRecord)
export const getProductSpec = read('v1/product/getProductSpecs/', picked({ data: maps }))
