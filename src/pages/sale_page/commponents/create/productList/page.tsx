import { getProduct } from '../../../../../api/sales'
import { showToastMessage } from '../../../../../common/toast'
import { PageFrame } from '../../../../../components/common_detail_edit/page_frame'
import { type CardProps, listPart } from '../../../../../components/list/list_part'
import { ProductBlock } from '../../../../../components/product_block/product_block'
import { CardName } from '../../../../../components/record_cards/card_name'
import { type Context, page } from '../../../../../framework/component'
import { type JsonMap, number, shown } from '../../../../../model/record'
import { checkProducts } from '../../../../../saleGlobal_store/checks'
import { addProduct, linesOf, named } from '../../../../../saleGlobal_store/chosen_lines'
import { changeLines, useChosen } from '../../../../../saleGlobal_store/store'
import { Button } from '../../../../../toolkit/controls/button'
import styles from '../choosers.module.css'

const products = listPart('SaleProducts', {
  request: async (context: Context, fields: JsonMap) => {
    const answer = await getProduct(context, fields)
    if (answer.lists) changeLines((lines) => named(lines, answer.lists!))
    return answer
  },
  search: { hint: '产品查询', field: 'name' },
  card: ProductChoice,
  /** One tap takes a product, unless it has specifications to choose from. */
  open({ navigator }, product) {
    if (number(product, 'specCount') > 0) return navigator.push('saleProductSpecList', { id: shown(product.id) })
    changeLines((lines) => addProduct(lines, product))
  },
  frame: (rows, { context }) => (
    <PageFrame context={context} title="产品列表" bottom={<Chosen context={context} />}>
      {rows}
    </PageFrame>
  ),
})

/** The catalogue, to put products into an order or a contract. */
export const ProductListPage = page({ ...products.component, initState: products.initState })

function ProductChoice({ item, open }: CardProps<JsonMap>) {
  const count = useChosen(({ chooseProductSpecs }) => linesOf(chooseProductSpecs, item.id).length)
  return (
    <article className={styles.card}>
      <ProductBlock
        image={item.showImage}
        name={<CardName name={shown(item.name)} lines={2} open={open} />}
        price={item.price}
        extra={<span className={count > 0 ? styles.taken : ''}>{`×  ${count}`}</span>}
      >
        <span>编号:{shown(item.code)}</span>
        <span>规格：{shown(item.specCount)}种规格</span>
      </ProductBlock>
    </article>
  )
}

function Chosen({ context: { navigator } }: { readonly context: Context }) {
  const count = useChosen(({ chooseProductSpecs }) => chooseProductSpecs.length)

  async function review() {
    const missing = checkProducts()
    if (missing) return showToastMessage(missing)
    if ((await navigator.push('saleProductSuccess')) === true) navigator.close()
  }

  return (
    <>
      <p className={styles.count}>已选产品：{count}</p>
      <Button onClick={review}>下一步</Button>
    </>
  )
}
