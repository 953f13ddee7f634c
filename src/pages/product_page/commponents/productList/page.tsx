import { getProductCategory, getProductsList } from '../../../../api/product'
import { toProductDetail } from '../../../../common/routes'
import { listPage } from '../../../../components/list/list_page'
import type { CardProps } from '../../../../components/list/list_part'
import { TapCard } from '../../../../components/record_cards/tap_card'
import type { Product } from '../../../../model/product'
import { ProductSummary } from '../../summary'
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
  open: (context, { productId }) => toProductDetail(context, productId),
})

function ProductCard({ item, open }: CardProps<Product>) {
  return (
    <TapCard className={styles.product} onTap={open}>
      <ProductSummary product={item} date={item.createdDate} />
    </TapCard>
  )
}
