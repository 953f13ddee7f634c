import { nullable, type RecordOf, record, text, textForm, wholeNumber } from './record'

/** How the server says that an operation went: `status` is "success" or "error". */
export const StatusCode = record({
  code: wholeNumber,
  message: nullable(text),
  status: textForm,
})
export type StatusCode = RecordOf<typeof StatusCode>
