import type { KeyboardEvent } from 'react'

/** Gives the text that may stand after an edit; `previous` refuses it. */
export type TextFilter = (text: string, previous: string) => string

export interface TextRules {
  readonly filter?: TextFilter
  readonly maxLength?: number
}

/** Some keyboards write wide digits. */
export const digitsOnly: TextFilter = (text) => text.normalize('NFKC').replace(/\D/g, '')

/** Letters and digits in one piece, without the blanks and dashes that long numbers are written with. */
export const ungrouped: TextFilter = (text) => text.normalize('NFKC').replace(/[\s\p{Pd}]/gu, '')

/** An amount with two decimals at the most; anything else is refused. */
export const moneyOnly: TextFilter = (typed, previous) => {
  const text = typed
    .normalize('NFKC')
    .trim()
    .replace(/,(?=\d{3})/g, '')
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

export const withoutMarks = (text: string) => text.replace(invisible, '')

/**
 * What an edit leaves in the field: the filter comes first, then the limit, which cuts what was put in last. `isCut` when
 * more than blanks was lost by that.
 */
export function applyRules(
  typed: string,
  caret: number,
  previous: string,
  { filter, maxLength = Number.POSITIVE_INFINITY }: TextRules,
) {
  let text = withoutMarks(typed)
  if (filter) text = filter(text, previous)
  const limit = Math.max(maxLength, previous.length)
  // Blanks before a text are not sent: they must not push out its end.
  if (text.length > limit) text = text.trimStart()
  // Rules change what stands before the caret, so its distance from the end stays.
  const behind = withoutMarks(typed.slice(caret)).length
  const end = text.length - behind
  const lost = text.slice(end - Math.max(0, text.length - limit), end)
  if (lost) text = withoutHalfPair(text.slice(0, end - lost.length)) + text.slice(end)
  return { text, caret: Math.max(0, text.length - behind), isCut: lost.trim() !== '' }
}

/** A cut must not leave half of a character that takes two places, such as an emoji. */
const withoutHalfPair = (text: string) => text.replace(/[\uD800-\uDBFF]$/, '')

/** The Enter key as a command, not to end a composition. */
export const isEnter = ({ key, keyCode, nativeEvent }: KeyboardEvent) =>
  key === 'Enter' && keyCode !== 229 && !nativeEvent.isComposing
