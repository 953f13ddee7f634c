import { getMyRecordList } from '../../../api/contract'
import { type CardProps, listPart } from '../../../components/list/list_part'
import { NoteCard } from '../../../components/record_cards/note_card'
import type { ContractDating } from '../../../model/contract'
import styles from './dating.module.css'
import { ofContract } from './of_contract'

export const ContractDatingCard = ({ item }: CardProps<ContractDating>) => (
  <NoteCard
    className={styles.note}
    badge={item.avatarTitle}
    color="#5ecaf9"
    author={item.actor}
    time={item.recordDate}
    text={item.recordContent}
  >
    <span className={styles.customer}>{item.customerName}</span>
  </NoteCard>
)

/** What was done about one contract. */
export const contractDatings = listPart('ContractDating', {
  request: getMyRecordList,
  fields: ofContract,
  card: ContractDatingCard,
})
