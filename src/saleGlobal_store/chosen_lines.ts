import { realText, toCents } from '../common/numbers'
import { type JsonMap, number } from '../model/record'

/**
 * A line of what is being sold: a product, one of its specifications, or a line of a saved order, each with all that
 * the server said of it. `n` is its quantity and `m` its money; both are texts as long as the server's own stand.
 */
export type ChosenLine = JsonMap
type Lines = readonly ChosenLine[]

/** What tells a line from all others, wherever it stands. */
export const lineKey = ({ ordersProductId, id, product_id }: ChosenLine): string =>
  ordersProductId != null ? `saved ${ordersProductId}` : id != null ? `specification ${id}` : `product ${product_id}`

export const totalsOf = (lines: Lines) => ({ numCount: sum(lines, 'n'), moneyCount: toCents(sum(lines, 'm')) })

// Fifteen digits are all that a sum of decimal texts can be trusted with.
const sum = (lines: Lines, key: string) =>
  Number(lines.reduce((total, line) => total + number(line, key), 0).toPrecision(15))

/** Takes a product that has no specifications; nothing changes when it is there already. */
export function addProduct(lines: Lines, { id, name, price, code, showImage }: JsonMap): Lines {
  if (linesOf(lines, id).length > 0) return lines
  return [...lines, { product_id: id, productName: name, showImage, price, code, n: 1, m: price }]
}

export const linesOf = (lines: Lines, productId: unknown) => lines.filter(({ product_id }) => product_id === productId)

export const lineOfSpec = (lines: Lines, { id }: JsonMap) => lines.find((line) => line.id === id)

/** Takes a specification in, or out again. One that the saved order holds stays. */
export function toggleSpec(lines: Lines, spec: JsonMap): Lines {
  const line = lineOfSpec(lines, spec)
  if (!line) return [...lines, { ...spec, n: 1, m: spec.price }]
  return isSaved(line) ? lines : lines.filter(({ id }) => id !== spec.id)
}

export const isSaved = (line: ChosenLine) => 'ordersProductId' in line

/** Nothing changes on a line without a readable price. */
export const setQuantity = (lines: Lines, key: string, n: number): Lines =>
  lines.map((line) => {
    const price = Number(line.price ?? Number.NaN)
    return lineKey(line) === key && Number.isFinite(price) ? { ...line, n, m: toCents(price * n) } : line
  })

/** What a line is marked by: lines of the same code go together. */
export const markOf = (line: ChosenLine): unknown => line.code || lineKey(line)

export const removeLines = (lines: Lines, marks: readonly unknown[]): Lines =>
  lines.filter((line) => !marks.includes(markOf(line)))

/** The lines of a saved order, ready to be changed. */
export const fromSaved = (records: Lines): Lines =>
  records.map((record) => ({ ...record, n: record.amount, m: record.money, product_id: record.productId }))

/** Gives lines the names and pictures of their products, which the server leaves out of some. */
export function named(lines: Lines, products: readonly JsonMap[]): Lines {
  const next = lines.map((line) => {
    const product = products.find(({ id }) => id === line.product_id)
    if (!product || (line.productName === product.name && line.showImage === product.showImage)) return line
    return { ...line, productName: product.name, showImage: product.showImage }
  })
  return next.some((line, index) => line !== lines[index]) ? next : lines
}

/** The money of a line as it is shown and sent. */
export const moneyOf = ({ m }: ChosenLine): string => (typeof m === 'number' ? realText(m) : String(m ?? ''))

/** The lines as the server stores them with an order. */
export const goodsOf = (lines: Lines) =>
  lines.map((line) => ({
    spec_id: line.id == null ? null : String(line.id),
    amount: line.n,
    money: moneyOf(line),
    product: line.product_id,
    price: line.price,
    ...(isSaved(line) && { ordersProductId: line.ordersProductId }),
  }))
