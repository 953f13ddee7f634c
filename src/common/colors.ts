/** A colour as 0xAARRGGBB. */
type Color = number

/** Six digits, or three for short, give an opaque colour, eight have alpha first; "#" and "0x" may stand before them. */
function HexColor(text: string | null | undefined): Color {
  const digits = (text || '00000000')
    .toUpperCase()
    .replaceAll('#', '')
    .replaceAll('0X', '')
    .replace(/^(.)(.)(.)$/, '$1$1$2$2$3$3')
  if (!/^[0-9A-F]+$/.test(digits)) throw new RangeError(`"${text}" is no colour`)
  return Number.parseInt(digits.length === 6 ? `FF${digits}` : digits, 16)
}

/** A colour from the server as styles write it; the fallback where it is missing or unreadable. */
export function cssColor(text: string | null | undefined, fallback: string): string {
  if (!text) return fallback
  try {
    const color = HexColor(text)
    return `rgb(${(color >>> 16) & 255} ${(color >>> 8) & 255} ${color & 255} / ${+((color >>> 24) / 255).toFixed(3)})`
  } catch {
    return fallback
  }
}
