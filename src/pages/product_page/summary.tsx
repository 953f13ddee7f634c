import type { ReactNode } from 'react'
import { ProductBlock, shown } from '../../components/product_block/product_block'
import styles from './summary.module.css'

interface Props {
  readonly product: {
    readonly showImage?: unknown
    readonly name?: unknown
    readonly code?: unknown
    readonly specCount?: unknown
    readonly amount?: unknown
    readonly unit?: unknown
    readonly price?: unknown
  }
  /** Stands beside the price. */
  readonly extra?: ReactNode
}

/** What the catalogue says of a product at a glance. */
export const ProductSummary = ({ product, extra }: Props) => (
  <ProductBlock
    image={product.showImage}
    name={shown(product.name)}
    foot={<span className={styles.price}>单价：{shown(product.price)}</span>}
    extra={extra}
  >
    <span>编号:{shown(product.code)}</span>
    <span>
      规格：{shown(product.specCount)}种规格{'\u00a0 | \u00a0'}库存：{shown(product.amount)}
      {shown(product.unit)}
    </span>
  </ProductBlock>
)
