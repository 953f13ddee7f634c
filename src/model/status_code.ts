import { nullable, type RecordOf, record, text, wholeNumber } from './record'

/** How the server says that an operation went: `status` is "success" or "error". */
export const StatusCode = record({
  code: wholeNumber,
  message: nullable(text),
  status: text,
})
export type StatusCode = RecordOf<typeof StatusCode>
