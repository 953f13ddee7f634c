import { listOf } from './form'
import { answerList } from './lists'
import { money } from './money'
import type { Call, Operations } from './operation'
import type { Product } from './records'
import { categories } from './sample/products'
import { find } from './store'
import { dayOf, minuteOf } from './time'

export const productOperations: Operations = {
  'v1/product/list': (call) =>
    answerList(call.fields, call.company.products, {
      search: ['name', ({ name, code }) => [name, code]],
      // The way down the tree is sent; its last step decides, and a branch stands for all its leaves.
      filters: { category: ({ category }, way) => String(category).startsWith(listOf(way).at(-1) ?? '') },
      sorts: { created_at: ({ createdAt }) => createdAt },
      show: (product) => showProduct(call, product),
    }),

  'v1/customer/product/category/tree': () => ({ status: 'success', data: { list: categories } }),

  'v1/product/getOne/': (call) => {
    const product = find(call.company.products, call.id)
    return {
      status: 'success',
      data: {
        ...showProduct(call, product),
        category: categories.flatMap(({ children = [] }) => children).find(({ value }) => value === product.category)
          ?.label,
        created_at: minuteOf(product.createdAt),
        productSpec: showSpecs(call, product),
      },
    }
  },

  'v1/product/getProductSpecs/': (call) => ({
    status: 'success',
    data: showSpecs(call, find(call.company.products, call.id)),
  }),
}

function showProduct({ link }: Call, product: Product) {
  return {
    id: product.id,
    name: product.name,
    code: product.code,
    price: money(product.price),
    amount: String(product.stock),
    unit: product.unit,
    status: '在售',
    statusColor: '#1F9D57',
    statusBackground: '#E6F6EC',
    specCount: String(product.specs.length),
    createdDate: dayOf(product.createdAt),
    showImage: link(`/files/product/${product.id}.svg`),
    custom: [
      { field: '销售单价', value: product.price, control: 'Input' },
      { field: '保修期', value: '2', transValue: '两年', control: 'Select' },
      { field: '产品手册', value: link(`/single/product/${product.id}.html`), control: 'Url' },
    ],
  }
}

function showSpecs({ link }: Call, { id, name, unit, stock, specs }: Product) {
  return specs.map((spec) => ({
    id: spec.id,
    product_id: id,
    productName: name,
    specification: spec.name,
    code: spec.code,
    price: money(spec.price),
    stock: String(stock),
    unit,
    showImage: link(`/files/product/${id}.svg`),
  }))
}
