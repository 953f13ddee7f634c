export interface Point {
  readonly x: number
  readonly y: number
}

export interface Size {
  readonly width: number
  readonly height: number
}

export interface Rect extends Size {
  readonly left: number
  readonly top: number
  readonly right: number
  readonly bottom: number
}

/** Distances on the four sides. */
export interface Insets {
  readonly left: number
  readonly top: number
  readonly right: number
  readonly bottom: number
}

export const insets = (all: number): Insets => ({ left: all, top: all, right: all, bottom: all })

export const rect = (left: number, top: number, width: number, height: number): Rect => ({
  left,
  top,
  width,
  height,
  right: left + width,
  bottom: top + height,
})

export const rectOfEdges = (left: number, top: number, right: number, bottom: number): Rect => ({
  left,
  top,
  right,
  bottom,
  width: right - left,
  height: bottom - top,
})

export const center = (of: Rect): Point => ({ x: of.left + of.width / 2, y: of.top + of.height / 2 })

export const grow = (of: Rect, by: number) => rect(of.left - by, of.top - by, of.width + 2 * by, of.height + 2 * by)

/** What the distances on the four sides leave of a rectangle. */
export const inside = (of: Rect, { left, top, right, bottom }: Insets) =>
  rect(of.left + left, of.top + top, Math.max(0, of.width - left - right), Math.max(0, of.height - top - bottom))

/** The left and top edges count as inside, the right and bottom edges don't. */
export const contains = (area: Rect, { x, y }: Point) =>
  x >= area.left && x < area.right && y >= area.top && y < area.bottom

/** Strictly inside: a rectangle that touches an edge of the area is out. */
export const isInside = (area: Rect, { left, top, right, bottom }: Rect) =>
  left > area.left && right < area.right && top > area.top && bottom < area.bottom

/**
 * Whether the rectangle overlaps one of the regions; touching edges don't count. With a clip rectangle also whether
 * it starts outside it or is too large for it.
 */
export function isCollide(of: Rect, regions: readonly Rect[], clip?: Rect): boolean {
  const fits = !clip || (clip.left < of.left && clip.width > of.width && clip.top < of.top && clip.height > of.height)
  return (
    !fits ||
    regions.some((each) => of.left < each.right && of.right > each.left && of.top < each.bottom && of.bottom > each.top)
  )
}

/** A length: "30%" of 200 is 60, "50" is 50, anything else is nothing. A sign does not count. */
export function percentToValue(text: string | undefined, size: number): number | undefined {
  const number = text?.replaceAll('%', '').trim()
  if (!number || !Number.isFinite(+number)) return undefined
  return Math.abs(text?.includes('%') ? (size / 100) * +number : +number)
}

/** Angles are degrees, 0 points right and they grow clockwise. */
export const degreesToRadians = (degrees: number) => (degrees * Math.PI) / 180

/** The same angle between 0 and 360 degrees. */
export const turn = (degrees: number) => ((degrees % 360) + 360) % 360

export function degreeToPoint(degrees: number, radius: number, from: Point): Point {
  const angle = degreesToRadians(degrees)
  return { x: from.x + Math.cos(angle) * radius, y: from.y + Math.sin(angle) * radius }
}
