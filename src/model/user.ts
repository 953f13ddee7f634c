import { integer, listOf, nullable, optional, type RecordOf, record, text } from './record'

export const UserInfo = record({
  userId: nullable(integer),
  name: nullable(text),
  avatar: optional(text),
  company: nullable(text),
  department: nullable(text),
  /** "admin" may do everything. */
  authority: nullable(text),
})
export type UserInfo = RecordOf<typeof UserInfo>

export const MenuItem = record({
  /** Name of a picture of the app. */
  icon: nullable(text),
  title: nullable(text),
  permission: nullable(text),
  route: nullable(text),
})
export type MenuItem = RecordOf<typeof MenuItem>

/** A group of menu items under one heading. */
export const Menu = record({
  label: nullable(text),
  children: listOf(MenuItem),
})
export type Menu = RecordOf<typeof Menu>
