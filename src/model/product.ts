import { at, integer, list, nullable, or, type RecordOf, record, text } from './record'

/** A product of the catalogue as the list shows it. */
export const Product = record({
  productId: at('id', nullable(integer)),
  name: nullable(text),
  code: nullable(text),
  price: nullable(text),
  productSpec: nullable(list),
  showImage: nullable(text),
  status: nullable(text),
  statusBackground: nullable(text),
  statusColor: nullable(text),
  /** The stock. */
  amount: nullable(text),
  unit: nullable(text),
  custom: nullable(list),
  specCount: or(text, '0'),
  createdDate: nullable(text),
})
export type Product = RecordOf<typeof Product>
