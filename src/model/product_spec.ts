import { integer, type RecordOf, record, text } from './record'

/** An edition of the service that a new account can choose. */
export const ProductSpec = record({ value: integer, label: text })
export type ProductSpec = RecordOf<typeof ProductSpec>
