import type { ReactNode } from 'react'
import { realText } from '../../common/numbers'
import { useNavigator } from '../../framework/view'
import { shown } from '../../model/record'
import { SaleGlobalStore, useChosen } from '../../saleGlobal_store/store'
import { LinkButton } from '../../toolkit/controls/button'
import { useForm } from '../../toolkit/form/form'
import styles from './chosen_rows.module.css'

interface CustomerProps {
  readonly label: string
  /** Whom to choose from: the signed customers, or all. */
  readonly type: 'signing' | ''
}

/** A form's row with the chosen customer; leads to the customers to choose from. */
export function ChosenCustomer({ label, type }: CustomerProps) {
  const navigator = useNavigator()
  const name = useChosen(({ chooseCustomer }) => chooseCustomer.name)
  return (
    <Row label={label} link="选择客户" onClick={() => navigator.push('saleCustomerList', { type })}>
      <strong>{shown(name)}</strong>
    </Row>
  )
}

/** A form's row that sums up the chosen products; leads to the products to choose from. */
export function ChosenProducts({ label }: Pick<CustomerProps, 'label'>) {
  const navigator = useNavigator()
  const { chooseProductSpecs, numCount, moneyCount } = useChosen((chosen) => chosen)
  return (
    <Row label={label} link="选择产品" onClick={() => navigator.push('saleProductList')}>
      <span>
        已选产品：{chooseProductSpecs.length}种{realText(numCount)}件; 合计：{realText(moneyCount)}元
      </span>
    </Row>
  )
}

/** A form's row with the money of all chosen products. */
export const ChosenTotal = ({ label }: Pick<CustomerProps, 'label'>) => (
  <Row label={label}>
    <strong>{realText(useChosen(({ moneyCount }) => moneyCount))}</strong>
  </Row>
)

interface RowProps {
  readonly label: string
  readonly link?: string
  readonly onClick?: () => Promise<unknown>
  readonly children: ReactNode
}

function Row({ label, link, onClick, children }: RowProps) {
  const { formKey } = useForm()
  async function choose() {
    const before = choiceNow()
    await onClick?.()
    if (choiceNow() !== before) formKey.noteChoice()
  }
  return (
    <div className={styles.row}>
      <span className={styles.label}>{label}</span>
      {onClick && <LinkButton onClick={choose}>{link}</LinkButton>}
      {children}
    </div>
  )
}

/** As a text: whoever chooses and thinks better of it has chosen nothing. */
function choiceNow(): string {
  const { chooseCustomer, chooseProductSpecs } = SaleGlobalStore.saleStore.state
  return JSON.stringify([chooseCustomer.id, chooseProductSpecs])
}
