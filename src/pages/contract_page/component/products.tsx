import { getMyProducts } from '../../../api/contract'
import { type CardProps, listPart } from '../../../components/list/list_part'
import { ProductBlock } from '../../../components/product_block/product_block'
import { actions, actionType } from '../../../framework/action'
import type { Context } from '../../../framework/component'
import type { ContractProduct } from '../../../model/contract'
import type { JsonMap } from '../../../model/record'
import { ofContract } from './of_contract'
import styles from './products.module.css'

export const ContractProductsAction = actions('ContractProductsAction', {
  /** Tells the page around the list what all products come to. */
  changeTotal: actionType<string>(),
})

/** The server's count leaves open whether more products follow: only an empty page ends the list. */
async function getProducts(context: Context, fields: JsonMap) {
  const { totalMoney, pagination, lists } = await getMyProducts(context, fields)
  if (totalMoney !== undefined) void context.dispatch(ContractProductsAction.changeTotal(totalMoney))
  return { pagination: pagination && { ...pagination, total: Number.POSITIVE_INFINITY }, lists }
}

const ProductCard = ({ item }: CardProps<ContractProduct>) => (
  <article className={styles.product}>
    <ProductBlock
      image={item.showImage}
      name={item.productName}
      foot={<strong className={styles.money}>小计：{item.money}</strong>}
      extra={`x${item.amount}`}
    >
      <span>{item.specification && `规格：${item.specification}`}</span>
      <span>
        SKU：{item.specCode || item.code} | <span className={styles.price}>售价：{item.specPrice || item.price}</span>
      </span>
    </ProductBlock>
  </article>
)

/** What one contract is about. */
export const contractProducts = listPart('ContractProducts', {
  request: getProducts,
  fields: ofContract,
  card: ProductCard,
})
