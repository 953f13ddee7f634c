import { getProduct } from '../../../../api/product'
import { CustomFields } from '../../../../components/record_page/label_rows'
import { recordPage } from '../../../../components/record_page/record_page'
import { type JsonMap, mapsIn, shown } from '../../../../model/record'
import { ProductSummary } from '../../summary'
import styles from './page.module.css'

/** One product of the catalogue. */
export const ProductDetailPage = recordPage<JsonMap>('ProductDetail', {
  title: '产品详情',
  load: getProduct,
  isFloating: true,
  view: (product) => (
    <div className={styles.summary}>
      <ProductSummary product={product} />
    </div>
  ),
  tabs: () => ({
    产品详情: (product) => <Details product={product} />,
    产品规格: (product) => <Specifications product={product} />,
    其他信息: (product) => <CustomFields custom={mapsIn(product, 'custom').map(withCurrency)} />,
  }),
})

interface Props {
  readonly product: JsonMap
}

/** Each line says one thing; what the product lacks has none. */
function Details({ product }: Props) {
  const lines = {
    产品名称: product.name,
    产品编号: product.code,
    分类: product.category,
    规格: `${shown(product.specCount) || 0}种规格`,
    库存数量: product.amount,
    单价: product.price,
    产品单位: product.unit,
    创建时间: product.created_at,
  }
  return (
    <div className={styles.details}>
      {Object.entries(lines).map(
        ([label, value]) =>
          shown(value) && (
            <p key={label}>
              {label}：{shown(value)}
            </p>
          ),
      )}
    </div>
  )
}

/** A specification may have stock and price of its own. */
const Specifications = ({ product }: Props) =>
  mapsIn(product, 'productSpec').map((own, index) => {
    const [amount, unit, price] = ['amount', 'unit', 'price'].map((key) => shown(own[key] ?? product[key]))
    return (
      <article key={index} className={styles.specification}>
        <strong>{shown(own.specification)}</strong>
        <span>编号:{shown(own.code)}</span>
        {amount && <span>库存：{amount + unit}</span>}
        {price && <b>单价：{price}</b>}
      </article>
    )
  })

function withCurrency(own: JsonMap): JsonMap {
  const value = shown(own.transValue) || shown(own.value)
  return own.field === '销售单价' && value ? { ...own, transValue: `¥ ${value}` } : own
}
