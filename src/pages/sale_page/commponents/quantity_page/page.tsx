import type { ReactNode } from 'react'
import {
  distributionStore,
  getDeliverOrder,
  getPermissionUsers,
  getPurchaseDemand,
  getSaleDistribution,
  getSalePurchase,
  purchaseStore,
} from '../../../../api/sales'
import { failure } from '../../../../common/answers'
import { SaleAction } from '../../../../common/broadcasts'
import type { OpenedWith } from '../../../../common/opened_with'
import type { Permission } from '../../../../common/permission'
import { showToastMessage } from '../../../../common/toast'
import { field, select } from '../../../../components/form_builder/fields'
import { formPage } from '../../../../components/form_page/form_page'
import { ProductBlock } from '../../../../components/product_block/product_block'
import { FormBuilderNumber } from '../../../../components/stepper/form_builder_number'
import type { Context } from '../../../../framework/component'
import { listQuery } from '../../../../model/paged'
import type { PagedAnswer } from '../../../../model/pagination'
import { isMap, type JsonMap, mapsIn, number, shown } from '../../../../model/record'
import { type Refusal, whole } from '../../../../model/refusal'
import type { StatusCode } from '../../../../model/status_code'
import type { Option } from '../../../../toolkit/controls/choice'
import { TextField } from '../../../../toolkit/form/text_field'
import { demandsOf, partsOf } from '../saleDetail/parts'
import { keepWanted, openOf } from './lines'
import styles from './page.module.css'

/** Ships some of an order. */
export const SaleDistributionPage = quantityPage('SaleDistribution', {
  title: '配货',
  load: getSaleDistribution,
  store: distributionStore,
  stored: (context, id) => getDeliverOrder(context, partsOf({ id })),
  isSent: ({ address, ...delivery }, lines, sent) =>
    (address === undefined || address === sent.address) &&
    goodsIn(mapsIn(delivery, 'children')) === goodsIn(lines.map((line) => ({ ...line, amount: line.demand }))),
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
  stored: (context, id) => getPurchaseDemand(context, demandsOf({ id })),
  // Each line is a demand of its own. A colleague may have asked for some of the same.
  count: (lines) => Math.min(lines.length, Number(listQuery().pageSize)),
  isSent: ({ name, spec, amount }, lines) =>
    lines.some(
      (line) =>
        line.product === name &&
        shown(line.spec) === shown(spec) &&
        (amount === undefined || Number(amount) === line.demand),
    ),
  open: ['tz', '该订单已通知'],
  done: 'purchaseamount',
  wanted: 'poor',
  person: ['Create Purchase', '请选择采购人'],
})

/** What was sent at one time, in any order. */
const goodsIn = (lines: readonly JsonMap[]) =>
  lines
    .map((line) => `${shown(line.product)} ${number(line, 'price')} ${number(line, 'amount')}`)
    .sort()
    .join()

interface Settings {
  /** What is done with the lines of an order. */
  readonly title: '配货' | '采购'
  readonly load: (context: Context, id: number) => Promise<JsonMap | Refusal | undefined>
  readonly store: (context: Context, fields: JsonMap) => Promise<StatusCode | undefined>
  /** What was stored for an order, the newest first. */
  readonly stored: (context: Context, id: number) => Promise<PagedAnswer<JsonMap>>
  /** Whether that is what the form has sent for these lines. */
  readonly isSent: (record: JsonMap, lines: readonly JsonMap[], sent: JsonMap) => boolean
  /** In how many records; one unless given. */
  readonly count?: (lines: readonly JsonMap[]) => number
  /** The part of the answer that is false once nothing may be sent any more, and what the user is told then. */
  readonly open: readonly [key: string, closed: string]
  /** How many of a line are done, by the server's key. */
  readonly done: string
  /** How many of a line are wanted now, by the key that the form writes beside "demand". */
  readonly wanted: string
  /** Who can be asked to do it, and the words that ask for him. */
  readonly person: readonly [permission: Permission, choose: string]
  /** Further fields. */
  readonly fields?: readonly ReactNode[]
}

interface Loaded {
  readonly answer: JsonMap
  /** The box of each starts from its "demand". */
  readonly lines: readonly JsonMap[]
  readonly users: readonly Option[]
}

/** A form that takes a quantity for each line of an order, within what is still open. */
function quantityPage(name: string, settings: Settings) {
  const { title, load, store, stored, isSent, count = () => 1, open, done, wanted, person, fields = [] } = settings
  const [permission, choosePerson] = person
  const hasArrived = `上次的${title}已成功，请核对数量`

  /** Every line counts with the quantity that its box shows. */
  const filledIn = (values: JsonMap, { lines }: Loaded) =>
    lines.map((line, index): JsonMap => {
      const quantity = values[fieldOf(index)]
      return { ...line, [wanted]: quantity, demand: quantity }
    })

  async function loadAll(context: Context, { id }: OpenedWith) {
    const [answer, users] = await Promise.all([load(context, id), getPermissionUsers(context, permission)])
    const found = whole({ answer, users })
    if (!found || !('answer' in found)) return found
    const lines = mapsIn(found.answer, 'orders').map((line) => ({ ...line, demand: openOf(line, done) }))
    return { ...found, lines }
  }

  return formPage<Loaded>(name, {
    title,
    icon: 'back',
    button: title,
    needs: 'id',
    load: loadAll,
    fields: ({ lines, users }) => [
      ...lines.map((line, index) => (
        // One that has changed when the lines are asked for again gets a new box.
        <QuantityLine
          key={`${index} ${JSON.stringify(line)}`}
          name={fieldOf(index)}
          line={line}
          title={title}
          done={done}
        />
      )),
      ...fields,
      select('user', choosePerson, users, { missing: choosePerson }),
    ],
    before: (_, { loaded }) => (loaded.answer[open[0]] === false ? open[1] : undefined),
    after: (values, { loaded }) => (filledIn(values, loaded).some(isWanted) ? undefined : `请输入${title}数量`),
    overlay: false,
    traces: {
      list: (context, { id }) => stored(context, id),
      isSent: (record: JsonMap, sent) => isSent(record, linesIn(sent), sent),
      count: (sent) => count(linesIn(sent)),
      stored: hasArrived,
    },
    async save(context, values, form) {
      const { loaded, once, change } = form
      const lines = filledIn(values, loaded)
      const batchs = JSON.stringify(lines.filter(isWanted))
      const body = { ...values, batchs, openid: loaded.answer.openid }
      const answer = await once(body, () => store(context, body))
      const isRefused = isMap(answer) && answer.status !== 'success'
      // While nobody tells, the next tap looks for the same again.
      const mayHaveArrived = typeof answer === 'string' && answer !== '请重试！'
      if (isRefused || mayHaveArrived) {
        // What was shipped or bought meanwhile, by whomever, is no longer open.
        const found = await loadAll(context, form)
        if (found && 'lines' in found) {
          change({ ...found, lines: keepWanted(found.lines, lines, done, mayHaveArrived) })
        }
      }
      return failure(`${title}失败`, answer)
    },
    saved(_, { broadcast }) {
      showToastMessage(`${title}成功`)
      broadcast(SaleAction.refreshList())
    },
    next: 'sale',
  })
}

const linesIn = ({ batchs }: JsonMap): readonly JsonMap[] => JSON.parse(String(batchs))

const fieldOf = (index: number) => `number${index}`

const isWanted = (line: JsonMap) => number(line, 'demand') > 0

interface LineProps extends Pick<Settings, 'title' | 'done'> {
  readonly name: string
  readonly line: JsonMap
}

function QuantityLine({ name, line, title, done }: LineProps) {
  const { showImage, product, price, code, spec, num } = line
  const open = openOf(line, done)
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
        <FormBuilderNumber
          attribute={name}
          initialValue={number(line, 'demand')}
          max={open}
          budget={open}
          saleType={title}
        />
        <span>
          已{title}数量: {shown(line[done])}
        </span>
      </div>
    </article>
  )
}
