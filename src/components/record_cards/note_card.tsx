import type { ReactNode } from 'react'
import { Badge } from '../badge/badge'
import styles from './note_card.module.css'

interface Props {
  readonly className?: string
  /** The short text in the round badge, and the colour behind it. */
  readonly badge: string | undefined
  readonly color?: string
  readonly author: string
  readonly time: string
  readonly text: string
  /** What the note is about. */
  readonly children: ReactNode
}

/** What somebody did about a customer or a contract. */
export const NoteCard = ({ className = '', badge, color = '#0c79e4', author, time, text, children }: Props) => (
  <article className={`${styles.record} ${className}`}>
    <Badge text={badge} color={color} />
    <div className={styles.head}>
      <b>{author}</b>
      <time>{time}</time>
    </div>
    <div className={styles.subject}>{children}</div>
    <p>{text}</p>
  </article>
)
