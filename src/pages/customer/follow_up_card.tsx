import { NoteCard } from '../../components/record_cards/note_card'
import type { CustomerDating } from '../../model/customer_dating'

interface Props {
  readonly dating: CustomerDating
  /** Whom it was about. */
  readonly subject: string
}

/** A note of a visit or call. */
export const FollowUpCard = ({ dating, subject }: Props) => (
  <NoteCard badge={dating.sub} author={dating.realname} time={dating.createdDate} text={dating.desc}>
    {subject}
    <i>|</i>
    {dating.customerStatus}
  </NoteCard>
)
