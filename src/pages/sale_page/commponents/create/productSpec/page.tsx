import { getProduct, getProductSpec } from '../../../../../api/product'
import { showToastMessage } from '../../../../../common/toast'
import { ProductBlock } from '../../../../../components/product_block/product_block'
import { recordPage } from '../../../../../components/record_page/record_page'
import type { Context } from '../../../../../framework/component'
import { type JsonMap, shown } from '../../../../../model/record'
import { whole } from '../../../../../model/refusal'
import { isSaved, lineOfSpec, toggleSpec } from '../../../../../saleGlobal_store/chosen_lines'
import { changeLines, useChosen } from '../../../../../saleGlobal_store/store'
import { Button } from '../../../../../toolkit/controls/button'
import { ChoiceMark } from '../choice_mark'
import styles from '../choosers.module.css'

interface Specified {
  readonly product: JsonMap
  readonly specs: readonly JsonMap[]
}

/** A product's specifications, to take one or several of them. */
export const ProductSpecPage = recordPage<Specified>('ProductSpec', {
  title: '客户列表',
  icon: 'back',
  async load(context, id) {
    const [product, specs] = await Promise.all([getProduct(context, id), getProductSpec(context, id)])
    return whole({ product, specs })
  },
  view: ({ product, specs }) => (
    <div className={styles.lines}>
      <article className={styles.card}>
        <ProductBlock image={product.showImage} name={shown(product.name)} price={product.price}>
          <span>编号：{shown(product.code)}</span>
          <span>规格：{shown(product.specCount)}种规格</span>
        </ProductBlock>
      </article>
      {specs.map((spec) => (
        <SpecChoice key={shown(spec.id)} spec={{ ...spec, productName: product.name, showImage: product.showImage }} />
      ))}
    </div>
  ),
  bottom: (_, { context }) => <Confirm context={context} />,
})

function SpecChoice({ spec }: { readonly spec: JsonMap }) {
  const line = useChosen(({ chooseProductSpecs }) => lineOfSpec(chooseProductSpecs, spec))
  const name = shown(spec.specification)
  return (
    <div className={styles.row}>
      <span>{name}</span>
      <ChoiceMark
        name={name}
        isChosen={line !== undefined}
        isFixed={line && isSaved(line)}
        onClick={() => changeLines((lines) => toggleSpec(lines, spec))}
      />
    </div>
  )
}

function Confirm({ context: { navigator } }: { readonly context: Context }) {
  const count = useChosen(({ chooseProductSpecs }) => chooseProductSpecs.length)
  return (
    <>
      <p className={styles.count}>已选规格：{count}</p>
      <Button look="quiet" onClick={() => navigator.close()}>
        取消
      </Button>
      <Button onClick={() => (count > 0 ? navigator.close() : showToastMessage('请选择规格'))}>确认</Button>
    </>
  )
}
