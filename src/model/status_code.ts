import { isMap, type JsonMap, nullable, type RecordOf, record, shown, text, wholeNumber } from './record'

/** What the server says. Of a form it may be a map from the fields to what is wrong with each. */
export const messageOf = ({ message }: JsonMap): string => shown(isMap(message) ? Object.values(message) : message)

/** How the server says that an operation went: `status` is "success" or "error". */
export const StatusCode = record({
  code: wholeNumber,
  message: nullable(messageOf),
  status: text,
})
export type StatusCode = RecordOf<typeof StatusCode>
