import type { ReactNode } from 'react'
import {
  distributionStore,
  getPermissionUsers,
  getSaleDistribution,
  getSalePurchase,
  purchaseStore,
} from '../../../../api/sales'
import { SaleAction } from '../../../../common/broadcasts'
import type { Permission } from '../../../../common/permission'
import { storeOnce } from '../../../../common/store_once'
import { showToastMessage } from '../../../../common/toast'
import { field, select } from '../../../../components/form_builder/fields'
import { type Filled, formPage } from '../../../../components/form_page/form_page'
import { ProductBlock } from '../../../../components/product_block/product_block'
import { FormBuilderNumber } from '../../../../components/stepper/form_builder_number'
import type { Context } from '../../../../framework/component'
import { type JsonMap, mapsIn, number, shown } from '../../../../model/record'
import { Refusal, whole } from '../../../../model/refusal'
import type { StatusCode } from '../../../../model/status_code'
import type { Option } from '../../../../toolkit/controls/choice'
import { TextField } from '../../../../toolkit/form/text_field'
import styles from './page.module.css'

/** Ships some of an order. */
export const SaleDistributionPage = quantityPage('SaleDistribution', {
  title: '配货',
  load: getSaleDistribution,
  store: distributionStore,
  open: ['isall', '该订单已配货齐全'],
  done: 'exist',
  wanted: 'demand',
  person: ['Send Out', '请选择发货人'],
  fields: [field('address', <TextField enterKeyHint="done" />, { label: '发货地址', missing: '请填写发货地址' })],
})

/** Asks for some of an order to be bought. */
export const SalePurchasePage = quantityPage('SalePurchase', {
  title: '采购',
  load: getSalePurchase,
  store: purchaseStore,
  open: ['tz', '该订单已通知'],
  done: 'purchaseamount',
  wanted: 'poor',
  person: ['Create Purchase', '请选择采购人'],
})

interface Settings {
  /** What is done with the lines of an order. */
  readonly title: '配货' | '采购'
  readonly load: (context: Context, id: number) => Promise<JsonMap | Refusal | undefined>
  readonly store: (context: Context, fields: JsonMap) => Promise<StatusCode | undefined>
  /** The part of the answer that is false once nothing may be sent any more, and what the user is told then. */
  readonly open: readonly [key: string, closed: string]
  /** How many of a line are done, by the server's key. */
  readonly done: string
  /** How many of a line are wanted now, by the key that the form writes. */
  readonly wanted: string
  /** Who can be asked to do it, and the words that ask for him. */
  readonly person: readonly [permission: Permission, choose: string]
  /** Further fields. */
  readonly fields?: readonly ReactNode[]
}

interface Loaded {
  readonly answer: JsonMap
  readonly lines: readonly JsonMap[]
  readonly users: readonly Option[]
}

/** A form that takes a quantity for each line of an order, within what is still open. */
function quantityPage(name: string, settings: Settings) {
  const { title, load, store, open, done, wanted, person, fields = [] } = settings
  const [permission, choosePerson] = person

  /**
   * A line whose quantity was never changed stays as it came, though its field shows all that is open. One that stands
   * there twice is changed by either field.
   */
  const demands = (values: JsonMap, { loaded, edited }: Filled<Loaded>) =>
    loaded.lines
      .map((line, index): JsonMap => {
        const isTwin = (name: string) => loaded.lines.some(({ id }, place) => id === line.id && name === fieldOf(place))
        const name = edited.find((each) => each === fieldOf(index)) ?? edited.findLast(isTwin)
        return name ? { ...line, [wanted]: values[name] } : line
      })
      .map((line) => (wanted === 'demand' ? line : { ...line, demand: line[wanted] ?? null }))

  /** Whether as many as were sent have been added. A line of which nothing is open may have gone. */
  async function hasArrived(context: Context, id: number, { batchs }: { readonly batchs: string }) {
    const answer = await load(context, id)
    if (!answer || answer instanceof Refusal || !answer.orders) return undefined
    const lines = mapsIn(answer, 'orders')
    return (JSON.parse(batchs) as JsonMap[]).every((line) => {
      const now = lines.find((one) => one.id === line.id)
      return !now || number(now, done) >= number(line, done) + number(line, 'demand')
    })
  }

  return formPage<Loaded>(name, {
    title,
    icon: 'back',
    button: title,
    needs: 'id',
    async load(context, { id }) {
      const [answer, users] = await Promise.all([load(context, id), getPermissionUsers(context, permission)])
      const found = whole({ answer, users })
      return found && 'answer' in found ? { ...found, lines: mapsIn(found.answer, 'orders') } : found
    },
    fields: ({ lines, users }) => [
      ...lines.map((line, index) => (
        <QuantityLine key={fieldOf(index)} name={fieldOf(index)} line={line} title={title} done={done} />
      )),
      ...fields,
      select('user', choosePerson, users, { missing: choosePerson }),
    ],
    before: (_, { loaded }) => (loaded.answer[open[0]] === false ? open[1] : undefined),
    after: (values, form) =>
      demands(values, form).some((line) => number(line, 'demand') > 0) ? undefined : `请输入${title}数量`,
    overlay: false,
    async save(context, values, form) {
      const lines = demands(values, form).filter(({ demand }) => Number(demand ?? 1) !== 0)
      const body = { ...values, batchs: JSON.stringify(lines), openid: form.loaded.answer.openid }
      let message = `${title}成功`
      const answer = await storeOnce(form.loaded, body, {
        store: () => store(context, body),
        async recover(sent, isChanged) {
          const isThere = await hasArrived(context, form.id, sent)
          // What has been changed since did not go out.
          if (isThere && isChanged) message = `上次的${title}已成功，请核对数量`
          return isThere && { status: 'success' }
        },
      })
      return answer?.status === 'success' ? { ...answer, message } : `${title}失败`
    },
    saved({ message }, { broadcast }) {
      showToastMessage(String(message))
      broadcast(SaleAction.refreshList())
    },
    next: 'sale',
  })
}

const fieldOf = (index: number) => `number${index}`

const countOf = (line: JsonMap, key: string) => Math.round(number(line, key))

interface LineProps extends Pick<Settings, 'title' | 'done'> {
  readonly name: string
  readonly line: JsonMap
}

function QuantityLine({ name, line, title, done }: LineProps) {
  const { showImage, product, price, code, spec, num } = line
  const open = Math.max(countOf(line, 'amount') - countOf(line, done), 0)
  return (
    <article className={styles.line}>
      <ProductBlock
        image={showImage}
        name={shown(product)}
        price={price}
        extra={num !== undefined && `×  ${shown(num)}`}
      >
        <span>编号:{shown(code)}</span>
        <span>规格：{shown(spec)}</span>
      </ProductBlock>
      <div className={styles.quantity}>
        <FormBuilderNumber attribute={name} initialValue={open} max={open} budget={open} saleType={title} />
        <span>
          已{title}数量: {shown(line[done])}
        </span>
      </div>
    </article>
  )
}
