import type { KeyboardEvent } from 'react'

/** Gives the text that may stand after an edit; `previous` refuses it. */
export type TextFilter = (text: string, previous: string) => string

export interface TextRules {
  readonly filter?: TextFilter
  readonly maxLength?: number
}

/** Some keyboards write wide digits. */
export const digitsOnly: TextFilter = (text) => text.normalize('NFKC').replace(/\D/g, '')

/** An amount with two decimals at the most; anything else is refused. */
export const moneyOnly: TextFilter = (typed, previous) => {
  const text = typed
    .trim()
    .replace(/^0(?=\d)/, '')
    .replace(/^\.$/, '0.')
  return /^\d*(\.\d{0,2})?$/.test(text) ? text : previous
}

/**
 * The digits of a mobile number. The country's own code goes before it pushes out the last digits, and no sooner: the rest
 * of a 186 number begins like it while its first digit is mended.
 */
export const mobileDigits: TextFilter = (text, previous) =>
  digitsOnly(text, previous).replace(/^(0086|86(?=\d{9}))/, '')

/** Other apps put them round a number that they copy. Nobody sees them, and no check or search knows them. */
const invisible = /[\u200b\u200e\u200f\u202a-\u202e\u2060-\u206f\ufeff]/g

/** What an edit leaves in the field: the filter comes first, then the limit, which cuts what was put in last. */
export function applyRules(typed: string, caret: number, previous: string, { filter, maxLength }: TextRules) {
  let text = typed.replace(invisible, '')
  if (filter) text = filter(text, previous)
  // Rules change what stands before the caret, so its distance from the end stays.
  const behind = typed.slice(caret).replace(invisible, '').length
  const end = text.length - behind
  const surplus = maxLength === undefined ? 0 : text.length - Math.max(maxLength, previous.length)
  if (surplus > 0) text = withoutHalfPair(text.slice(0, end - surplus)) + text.slice(end)
  return { text, caret: Math.max(0, text.length - behind) }
}

/** A cut must not leave half of a character that takes two places, such as an emoji. */
const withoutHalfPair = (text: string) => text.replace(/[\uD800-\uDBFF]$/, '')

/** The Enter key as a command, not to end a composition. */
export const isEnter = ({ key, keyCode, nativeEvent }: KeyboardEvent) =>
  key === 'Enter' && keyCode !== 229 && !nativeEvent.isComposing
