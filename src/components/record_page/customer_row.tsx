import { MdChevronRight } from 'react-icons/md'
import { toCustomerDetail } from '../../common/routes'
import type { Context } from '../../framework/component'
import { Picture } from '../pictures/picture'
import styles from './customer_row.module.css'

interface Props {
  readonly context: Context
  readonly id: number
  readonly name: string
}

/** Leads from a record to its customer. */
export const CustomerRow = ({ context, id, name }: Props) => (
  <button type="button" className={styles.row} onClick={() => toCustomerDetail(context, id, 'client', { name })}>
    <Picture name="assets/images/contract/gongsi.png" size={30} />
    <span>{name}</span>
    <MdChevronRight size={22} />
  </button>
)
