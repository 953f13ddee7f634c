import { ProductBlock } from '../../components/product_block/product_block'
import { type JsonMap, shown } from '../../model/record'
import styles from './summary.module.css'

interface Props {
  readonly product: JsonMap
  /** Stands beside the price. */
  readonly date?: string
}

/** What the catalogue says of a product at a glance, as far as it is known. */
export function ProductSummary({ product, date }: Props) {
  const [code, amount, unit, price] = [product.code, product.amount, product.unit, product.price].map(shown)
  return (
    <ProductBlock
      image={product.showImage}
      name={shown(product.name)}
      foot={price && <span className={styles.foot}>单价：{price}</span>}
      extra={date && <span className={styles.foot}>{date}</span>}
    >
      {code && <span>编号:{code}</span>}
      <span>
        规格：{shown(product.specCount) || 0}种规格
        {amount && `\u00a0 | \u00a0库存：${amount}${unit}`}
      </span>
    </ProductBlock>
  )
}
