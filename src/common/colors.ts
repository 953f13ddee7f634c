/**
 * A colour as 0xAARRGGBB. Six digits, or three for short, give an opaque one, eight have alpha first; "#" and "0x" may
 * stand before them. Nothing when the text is no colour.
 */
function HexColor(text: string): number | undefined {
  const digits = text.replace(/#|0x/gi, '').replace(/^(.)(.)(.)$/, '$1$1$2$2$3$3')
  if (!/^[0-9a-f]+$/i.test(digits)) return undefined
  return Number.parseInt(digits.length === 6 ? `FF${digits}` : digits, 16)
}

/** A colour from the server as styles write it; the fallback where it is missing or unreadable. */
export function cssColor(text: string | null | undefined, fallback: string): string {
  const color = HexColor(text ?? '')
  if (color === undefined) return fallback
  return `rgb(${(color >>> 16) & 255} ${(color >>> 8) & 255} ${color & 255} / ${+((color >>> 24) / 255).toFixed(3)})`
}
