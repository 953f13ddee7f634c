import { degreesToRadians, degreeToPoint, type Point, rect, type Size } from './geometry'
import { Path } from './path'

type Shape = (path: Path, x: number, y: number, width: number, height: number) => Path

const corners = (count: number, x: number, y: number, width: number, height: number) =>
  Array.from({ length: count }, (_, index) => {
    const angle = (index * 2 * Math.PI) / count
    return { x: x + (width / 2) * Math.cos(angle), y: y + (height / 2) * Math.sin(angle) }
  })

/** The shapes of markers and legend icons, by the names of their enumerations, around a centre. */
const shapes: Readonly<Record<string, Shape>> = {
  circle: (path, x, y, width, height) => path.arc(x, y, width / 2, height / 2, 0, 2 * Math.PI),
  rectangle: (path, x, y, width, height) => path.rectangle(rect(x - width / 2, y - height / 2, width, height)),
  pentagon: (path, ...box) => path.polygon(corners(5, ...box)),
  diamond: (path, x, y, width, height) =>
    path.polygon([
      { x: x - width / 2, y },
      { x, y: y + height / 2 },
      { x: x + width / 2, y },
      { x, y: y - height / 2 },
    ]),
  triangle: (path, x, y, width, height) =>
    path.polygon([
      { x: x - width / 2, y: y + height / 2 },
      { x: x + width / 2, y: y + height / 2 },
      { x, y: y - height / 2 },
    ]),
  invertedTriangle: (path, x, y, width, height) =>
    path.polygon([
      { x: x + width / 2, y: y - height / 2 },
      { x, y: y + height / 2 },
      { x: x - width / 2, y: y - height / 2 },
    ]),
  horizontalLine: (path, x, y, width) => path.moveTo(x - width / 2, y).lineTo(x + width / 2, y),
  verticalLine: (path, x, y, _width, height) => path.moveTo(x, y + height / 2).lineTo(x, y - height / 2),
}

/** The outline of a shape; a shape that isn't drawn as a path, such as an image, gives an empty one. */
export const shapePath = (shape: { readonly name: string }, at: Point, size: Size): Path =>
  shapes[shape.name]?.(new Path(), at.x, at.y, size.width, size.height) ?? new Path()

/** A piece of a ring, in degrees from 3 o'clock. Its ends are flat, or round caps that reach past the angles. */
export function ringPath(
  at: Point,
  innerRadius: number,
  outerRadius: number,
  startAngle: number,
  endAngle: number,
  { startCap = false, endCap = false } = {},
): Path {
  const [start, end] = [degreesToRadians(startAngle), degreesToRadians(endAngle)]
  const [middle, cap] = [(innerRadius + outerRadius) / 2, Math.abs(outerRadius - innerRadius) / 2]
  const path = new Path().arc(at.x, at.y, outerRadius, outerRadius, start, end - start)
  const round = (angle: number, from: number) => {
    const { x, y } = degreeToPoint(angle, middle, at)
    path.arc(x, y, cap, cap, from, Math.PI)
  }
  if (endCap) round(endAngle, end)
  path.arc(at.x, at.y, innerRadius, innerRadius, end, start - end)
  if (startCap) round(startAngle, start + Math.PI)
  return path.close()
}
