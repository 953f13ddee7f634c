import { at, integer, number, type RecordOf, record, text } from './record'

/** A visit to a customer. */
export const Trip = record({
  id: integer,
  /** The reason. */
  name: text,
  type: text,
  begin: text,
  end: text,
  endApp: text,
  start: text,
  finish: text,
  /** The destination. */
  from: text,
  /** Where the salesperson checked in. */
  to: text,
  createdBy: text,
  createdDate: text,
  customer: text,
})
export type Trip = RecordOf<typeof Trip>

export const Bulletin = record({
  id: integer,
  title: text,
  content: text,
  created_at: text,
  author: text,
  statusName: text,
  statusColor: text,
  statusBackground: text,
  /** 2 for a pinned one. */
  top: number,
  showUrl: text,
  postedAt: at('created_at', text),
})
export type Bulletin = RecordOf<typeof Bulletin>
