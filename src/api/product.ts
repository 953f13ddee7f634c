import { Product } from '../model/product'
import { map, maps, optional } from '../model/record'
import { read } from './operation'
import { completePageOf, picked } from './result'

export const getProductsList = read('v1/product/list', completePageOf(Product))
export const getProductCategory = read('v1/customer/product/category/tree', picked({ data: map }))
export const getProduct = read('v1/product/getOne/', picked({ data: optional(map) }))
export const getProductSpec = read('v1/product/getProductSpecs/', picked({ data: maps }))
