import { getProductCategory, getProductsList } from '../../api/product'
import { listPage } from '../../components/list/list_page'
import type { CardProps } from '../../components/list/list_part'
import { ProductBlock } from '../../components/product_block/product_block'
import type { Product } from '../../model/product'
import styles from './page.module.css'

/** The catalogue. */
export const ProductPage = listPage('Product', {
  title: '产品订单',
  request: getProductsList,
  searchHint: '产品名称、SKU',
  sortList: [
    { label: '默认', value: 'id' },
    { label: '创建日期', value: 'created_at' },
  ],
  filterConditions: [
    {
      type: 'category',
      title: '分类',
      value: 'category',
      children: (context) => getProductCategory(context, { parent_id: 0 }),
    },
  ],
  card: ProductCard,
  open: ({ navigator }, { productId }) => navigator.push('productDetail', { id: String(productId ?? 0) }),
})

function ProductCard({ item, open }: CardProps<Product>) {
  const { showImage, name, code, specCount, amount, unit, price, createdDate } = item
  return (
    <button type="button" className={styles.product} onClick={open}>
      <ProductBlock
        image={showImage}
        name={name}
        foot={<span className={styles.price}>单价：{price}</span>}
        extra={<span className={styles.price}>{createdDate}</span>}
      >
        <span>编号:{code}</span>
        <span>
          规格：{specCount}种规格{'\u00a0 | \u00a0'}库存：{amount}
          {unit}
        </span>
      </ProductBlock>
    </button>
  )
}
