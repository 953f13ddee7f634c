import { realText, toCents } from '../../../common/numbers'
import { KivCircularChart } from '../../../components/charts/circular/chart'
import { CircularChartAnnotation, DoughnutSeries } from '../../../components/charts/circular/options'
import { insets } from '../../../components/charts/common/geometry'
import { Picture } from '../../../components/pictures/picture'
import { CustomerRow } from '../../../components/record_page/customer_row'
import type { Context } from '../../../framework/component'
import { type JsonMap, mapsIn, number, text } from '../../../model/record'
import styles from './summary.module.css'

interface Props {
  readonly context: Context
  readonly detail: JsonMap
}

const facts = {
  signedByName: '签署人',
  statusName: '状态',
  returnName: '收款',
  signedDate: '签署日期',
  begin: '开始时间',
}

const figures = { amount: '合同金额', actual: '已收款金额', cost: '合同成本', balance: '未收款金额' }

/** What was agreed with whom, and how much of it has been paid. */
export const Summary = ({ context, detail }: Props) => (
  <div className={styles.summary}>
    <section>
      <h2 className={styles.heading}>
        <Picture name="assets/images/contract/hetong.png" size={30} />
        <span>NO.{text(detail, 'code')}</span>
      </h2>
      <div className={styles.facts}>
        <p>合同名称：{text(detail, 'name')}</p>
        {Object.entries(facts).map(([key, label]) => (
          <p key={key}>
            {label}：{text(detail, key)}
          </p>
        ))}
      </div>
      <CustomerRow context={context} id={number(detail, 'customer')} name={text(detail, 'customerName')} />
    </section>
    <section>
      <h2 className={styles.heading}>
        <Picture name="assets/images/contract/money.png" size={24} />
        <span>金额信息</span>
      </h2>
      <div className={styles.money}>
        <dl>
          {Object.entries(figures).map(([key, label]) => (
            <div key={key}>
              <dt>{label}/元</dt>
              <dd>{text(detail, key)}</dd>
            </div>
          ))}
        </dl>
        <div className={styles.doughnut}>
          <PaidShare detail={detail} />
        </div>
      </div>
    </section>
  </div>
)

const percentOf = (json: JsonMap) => toCents(number(json, 'percent') * 100)

/** The figure stands raised in the middle of a ring. */
export function PaidShare({ detail }: Pick<Props, 'detail'>) {
  const percent = `${Number.isInteger(detail.percent) ? percentOf(detail) : realText(percentOf(detail))}%`
  const fontSize = Math.min(15, 75 / percent.length) // so that two decimals stay within the ring
  const paid = new DoughnutSeries({
    dataSource: mapsIn(detail, 'percentData'),
    xValueMapper: (share) => text(share, 'title'),
    yValueMapper: percentOf,
    animationDuration: 0,
    hasRealValues: true,
  })
  return (
    <KivCircularChart
      margin={insets(0)}
      series={[paid]}
      tooltipBehavior={{ enable: true, format: 'point.x : point.y%' }}
      annotations={[
        new CircularChartAnnotation({ content: <div className={styles.disc} />, height: '100%', width: '100%' }),
        new CircularChartAnnotation({
          content: (
            <span className={styles.percent} style={{ fontSize }}>
              {percent}
            </span>
          ),
        }),
      ]}
    />
  )
}
