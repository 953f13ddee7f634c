import type { ReactNode } from 'react'
import { shown } from '../../model/record'
import styles from './product_block.module.css'

interface Props {
  /** Where its picture is, if it has one. */
  readonly image: unknown
  readonly name: ReactNode
  /** Short lines of details. */
  readonly children?: ReactNode
  readonly price?: unknown
  /** Stands in place of the price. */
  readonly foot?: ReactNode
  /** Stands at the end of the last line. */
  readonly extra?: ReactNode
}

/** A product as all cards and forms show it: its picture beside what is to be known of it. */
export const ProductBlock = ({ image, name, children, price, foot = `单价：${shown(price)}`, extra }: Props) => (
  <div className={styles.block}>
    <ProductPicture address={image} />
    <div className={styles.texts}>
      <strong>{name}</strong>
      {children}
      <span>
        <span>{foot}</span>
        {extra && <span>{extra}</span>}
      </span>
    </div>
  </div>
)

/** One that is missing or cannot be loaded leaves its place empty. */
const ProductPicture = ({ address }: { readonly address: unknown }) => (
  <img
    className={styles.picture}
    src={shown(address) || undefined}
    alt=""
    loading="lazy"
    decoding="async"
    onError={({ currentTarget }) => currentTarget.removeAttribute('src')}
  />
)
