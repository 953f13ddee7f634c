import { at, integer, list, nullable, or, type RecordOf, record, text, textForm } from './record'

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
  specCount: or(textForm, '0'),
  createdDate: nullable(text),
})
export type Product = RecordOf<typeof Product>
