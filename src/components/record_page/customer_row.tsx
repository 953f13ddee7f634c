import { toCustomerDetail } from '../../common/routes'
import type { Context } from '../../framework/component'
import { ListRow } from '../../toolkit/controls/list_row'
import { Picture } from '../pictures/picture'
import styles from './customer_row.module.css'

interface Props {
  readonly context: Context
  readonly id: number
  readonly name: string
}

/** Leads from a record to its customer. */
export const CustomerRow = ({ context, id, name }: Props) => (
  <ListRow
    icon={<Picture name="assets/images/contract/gongsi.png" size={30} />}
    onClick={() => toCustomerDetail(context, { id, name }, 'client')}
  >
    <span className={styles.name}>{name}</span>
  </ListRow>
)
