/** Looks at a field's value as it was entered; gives the message to show when it is not acceptable. */
export type Check = (value: unknown) => string | undefined

/** An absent value and an empty text, list or map fail; blanks pass. */
export const required =
  (message: string): Check =>
  (value) =>
    isEmpty(value) ? message : undefined

// The other checks leave an empty field alone: only `required` refuses it. Blanks at the ends are not sent.
const test =
  (message: string, isGood: (text: string) => boolean): Check =>
  (value) =>
    isEmpty(value) || isGood(String(value).trim()) ? undefined : message

export const numeric = (message: string) => test(message, (text) => text !== '' && Number.isFinite(Number(text)))

/** Searches the whole text for a match: anchors are the pattern's own. */
export const pattern = (expression: RegExp, message: string) => test(message, (text) => text.search(expression) >= 0)

/** As in China. The beginnings left out are those of machines and of resellers. */
export const mobileNumber = (message: string) =>
  pattern(/(1([3689]\d|4[579]|5[^4\D]|7[235678])\d{8}|170[059]\d{7})$/, message)

export const email = (message: string) =>
  pattern(/^[\w.!#$%&'*+/=?^`{|}~-]+@([a-z\d]([a-z\d-]*[a-z\d])?\.)+[a-z]{2,}$/i, message)

const host = '([\\p{L}\\d]([\\p{L}\\d-]*[\\p{L}\\d])?\\.)+(\\p{L}{2,}|xn--[a-z\\d-]+)'
const address = new RegExp(
  `^((https?|ftp)://)?([^\\s/?#@]+@)?(${host}|\\d{1,3}(\\.\\d{1,3}){3})(:\\d{1,5})?([/?#]\\S*)?$`,
  'iu',
)

/** http, https and ftp, or no protocol at all; the host needs a top-level domain. */
export const url = (message: string) => pattern(address, message)

function isEmpty(value: unknown): boolean {
  if (value === undefined || value === null || value === '') return true
  if (Array.isArray(value)) return value.length === 0
  return Object.getPrototypeOf(value) === Object.prototype && Object.keys(value).length === 0
}
