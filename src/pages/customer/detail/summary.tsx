import type { ReactNode } from 'react'
import { MdEqualizer, MdLocationOn, MdPeopleOutline } from 'react-icons/md'
import { cssColor } from '../../../common/colors'
import { Badge } from '../../../components/badge/badge'
import { Picture } from '../../../components/pictures/picture'
import { type JsonMap, text } from '../../../model/record'
import styles from './summary.module.css'

/** Who the customer is, when it was last spoken to and what it has bought. */
export function Summary({ customer }: { readonly customer: JsonMap }) {
  const { follow_status, retain, orderCount, contractCount, actual, Receivable } = customer
  const shown = (key: string) => text(customer, key)
  const color = (key: string) => ({ color: cssColor(shown(key), 'inherit') })
  const isInCare = customer.assignedName != null
  const hasStatus = customer.statusName != null
  const received = Number(Receivable) || 0
  return (
    <div className={styles.summary}>
      <section className={styles.identity}>
        <h2>{shown('name')}</h2>
        <p>
          {isInCare && (
            <span className={styles.owner}>
              <MdPeopleOutline size={18} />
              <span className={styles.cut}>{shown('assignedName')}</span>
            </span>
          )}
          <time>{shown('assignedDate')}</time>
        </p>
        <p>
          <span style={color('statusColor')}>{shown('statusName')}</span>
          {follow_status != null && <span style={color('followStatusColor')}>{shown('followStatusName')}</span>}
          <b>{retain === '1' && '保护'}</b>
        </p>
        {shown('location') && (
          <address>
            <MdLocationOn size={18} />
            <span className={styles.cut}>{shown('location')}</span>
          </address>
        )}
        {customer.created_at != null && <time>创建时间：{shown('created_at')}</time>}
        {customer.contactedDate != null && <time>最后联系：{shown('contactedDate')}</time>}
      </section>
      <section className={styles.care}>
        <span>
          {isInCare && (
            <>
              <Badge text={shown('sub')} color="#eeb422" fontSize={14} />
              <span className={styles.cut}>{shown('assignedName')}</span>
            </>
          )}
        </span>
        <span>
          {hasStatus && (
            <>
              <Picture name="assets/images/status.png" size={40} />
              <span className={styles.cut}>{shown('statusName')}</span>
            </>
          )}
        </span>
        <h3>
          <MdEqualizer size={30} />
          数据汇总
        </h3>
      </section>
      <section className={styles.figures}>
        <Figure picture="small-1" label="销售订单">
          {orderCount === '0' ? '暂无订单' : shown('orderCount')}
        </Figure>
        <Figure picture="small-2" label="合同订单">
          {contractCount === '0' ? '暂无合同' : shown('contractCount')}
        </Figure>
      </section>
      <section className={styles.figures}>
        <Figure picture="small-3" label="合同回款">
          {actual === 0 ? '暂无回款' : shown('actual')}
        </Figure>
        <label className={styles.received}>
          已收款:{shown('Receivable') || 0}%
          <progress max={100} value={received} />
        </label>
      </section>
    </div>
  )
}

interface FigureProps {
  readonly picture: string
  readonly label: string
  readonly children: ReactNode
}

const Figure = ({ picture, label, children }: FigureProps) => (
  <div className={styles.figure}>
    <Picture name={`assets/images/${picture}.png`} size={20} />
    <span>{label}</span>
    <b>{children}</b>
  </div>
)
