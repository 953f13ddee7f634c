import { MdAdd, MdChevronRight } from 'react-icons/md'
import { getMyInvoices, getMyProducts, getMyTrades } from '../../../api/contract'
import { cssColor } from '../../../common/colors'
import { toContractInvoice } from '../../../common/routes'
import { type CardProps, listPart } from '../../../components/list/list_part'
import { showAdded } from '../../../components/list/show_added'
import { Status } from '../../../components/record_cards/status'
import type { Arguments } from '../../../framework/navigator'
import type { ContractProduct, ContractShowItemBean, ContractTrade } from '../../../model/contract'
import type { Invoice } from '../../../model/invoice'
import type { JsonMap } from '../../../model/record'
import { ofContract } from '../component/of_contract'
import styles from './records.module.css'

// Lists of what belongs to one contract, each record in a framed card.

interface RowsProps {
  /** The part of the width that the labels take, to 80 parts for the values. */
  readonly labels: number
  /** The value of each row by its label. */
  readonly rows: Readonly<Record<string, string>>
}

const Rows = ({ labels, rows }: RowsProps) => (
  <dl className={styles.rows} style={{ gridTemplateColumns: `minmax(0, ${labels}fr) minmax(0, 80fr)` }}>
    {Object.entries(rows).map(([label, value]) => (
      <div key={label}>
        <dt>{label}:</dt>
        <dd>{value}</dd>
      </div>
    ))}
  </dl>
)

const ProductCard = ({ item }: CardProps<ContractProduct>) => (
  <article className={styles.card}>
    {item.code && <p className={styles.code}>SKU.{item.code}</p>}
    <Rows
      labels={25}
      rows={{
        名称: item.productName,
        规格: item.specification,
        单价: `¥${item.price}`,
        数量: item.amount,
        总金额: `¥${item.money}`,
      }}
    />
  </article>
)

const InvoiceCard = ({ item }: CardProps<Invoice>) => (
  <article className={styles.card}>
    <header className={styles.code}>
      {item.sn && `NO.${item.sn}`}
      <Status text={item.status} color={item.statusColor} background={item.statusBackground} isFramed />
    </header>
    <Rows
      labels={35}
      rows={{
        公司名称: item.invoiceTitle,
        税务号: item.taxNumber,
        金额: `¥${item.money}`,
        类型: item.type,
        发票性质: item.invoiceType,
        开票时间: item.drawnDate,
        快递公司: item.express,
        快递单号: item.waybill,
      }}
    />
  </article>
)

const TradeCard = ({ item }: CardProps<ContractTrade>) => (
  <article className={styles.card}>
    <Rows
      labels={30}
      rows={{
        公司名称: item.customerName,
        账号: item.depositorName,
        交易: item.typeName,
        金额: `${item.money}元`,
        交易时间: item.date,
      }}
    />
  </article>
)

type Fact = ContractShowItemBean

/** A heading, a state with a dot in its colour, a badge, or a plain text. */
function FactRow({ fact: { label, text, widgetType, color, background } }: { readonly fact: Fact }) {
  if (widgetType === 9) {
    return (
      <h3 className={styles.heading}>
        <MdChevronRight size={30} />
        {text}
      </h3>
    )
  }
  return (
    <p className={styles.fact}>
      <span>{label}:</span>
      {widgetType === 2 ? (
        <Status text={text} color={color} background={background} />
      ) : (
        <span>
          {widgetType === 1 && <i style={{ background: cssColor(color, 'transparent') }} />}
          {text}
        </span>
      )}
    </p>
  )
}

/** The contract's further facts, and its products below them. */
export const contractFacts = listPart('ContractFacts', {
  init: () => ({ items: [] as readonly Fact[] }),
  request: getMyProducts,
  fields: ofContract,
  header: ({ items }) => items.map((fact, index) => <FactRow key={index} fact={fact} />),
  card: ProductCard,
})

export const contractTrades = listPart('ContractTrades', {
  request: getMyTrades,
  fields: ofContract,
  card: TradeCard,
})

/** Its button asks for another invoice, where the opener of the contract allows one. */
export const contractInvoices = listPart('ContractInvoices', {
  init: ({ canInvoice }: Arguments) => ({ canInvoice: canInvoice === true, detail: {} as JsonMap }),
  request: getMyInvoices,
  fields: ofContract,
  card: InvoiceCard,
  frame: (rows, { state: { canInvoice, detail }, context }) => (
    <>
      {rows}
      {canInvoice && (
        <div className={styles.corner}>
          <button
            type="button"
            className={styles.add}
            aria-label="申请开票"
            onClick={async () => (await toContractInvoice(context, detail)) && showAdded(() => context.state)}
          >
            <MdAdd size={24} />
          </button>
        </div>
      )}
    </>
  ),
})
