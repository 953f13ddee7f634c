import type { Point, Rect } from './geometry'
import type { Canvas } from './text'
import { type Color, css, withOpacity } from './theme'

type Curve =
  readonly ['Q', number, number, number, number] | readonly ['A', number, number, number, number, number, number]
type Step = readonly ['M', number, number] | readonly ['L', number, number] | readonly ['Z'] | Curve

/** How many straight pieces stand for a curve or a full turn when a path is measured. */
const piecesOfACurve = 64

/** A path is data: it can be drawn, measured, dashed and hit, with or without a canvas. */
export class Path {
  readonly steps: Step[] = []

  moveTo(x: number, y: number) {
    this.steps.push(['M', x, y])
    return this
  }

  lineTo(x: number, y: number) {
    this.steps.push(['L', x, y])
    return this
  }

  quadraticTo(controlX: number, controlY: number, x: number, y: number) {
    this.steps.push(['Q', controlX, controlY, x, y])
    return this
  }

  /** An arc of an ellipse, angles in radians. It is joined to the current point by a line, if there is one. */
  arc(x: number, y: number, radiusX: number, radiusY: number, start: number, sweep: number) {
    this.steps.push(['A', x, y, radiusX, radiusY, start, sweep])
    return this
  }

  close() {
    this.steps.push(['Z'])
    return this
  }

  polygon(points: readonly Point[]) {
    points.forEach(({ x, y }, index) => {
      if (index) this.lineTo(x, y)
      else this.moveTo(x, y)
    })
    return this.close()
  }

  rectangle({ left, top, right, bottom, width, height }: Rect, radius = 0) {
    const r = Math.max(0, Math.min(radius, width / 2, height / 2))
    const turn = Math.PI / 2
    if (!r) return this.moveTo(left, top).lineTo(right, top).lineTo(right, bottom).lineTo(left, bottom).close()
    return this.moveTo(left + r, top)
      .arc(right - r, top + r, r, r, -turn, turn)
      .arc(right - r, bottom - r, r, r, 0, turn)
      .arc(left + r, bottom - r, r, r, turn, turn)
      .arc(left + r, top + r, r, r, 2 * turn, turn)
      .close()
  }

  trace(canvas: Canvas) {
    canvas.beginPath()
    for (const step of this.steps) {
      if (step[0] === 'M') canvas.moveTo(step[1], step[2])
      else if (step[0] === 'L') canvas.lineTo(step[1], step[2])
      else if (step[0] === 'Q') canvas.quadraticCurveTo(step[1], step[2], step[3], step[4])
      else if (step[0] === 'A') {
        const [, x, y, radiusX, radiusY, start, sweep] = step
        canvas.ellipse(x, y, Math.max(0, radiusX), Math.max(0, radiusY), 0, start, start + sweep, sweep < 0)
      } else canvas.closePath()
    }
  }

  /** Each contour as a row of points; curves become short straight pieces. */
  contours(): Point[][] {
    const contours: Point[][] = []
    let contour: Point[] = []
    const begin = (at: Point) => contours.push((contour = [at]))
    for (const step of this.steps) {
      if (step[0] === 'M') begin({ x: step[1], y: step[2] })
      else if (step[0] === 'L') contour.push({ x: step[1], y: step[2] })
      else if (step[0] === 'Z') {
        const [first] = contour
        contour.push(first)
        begin(first)
      } else {
        const pointAt = curve(step, contour.at(-1))
        if (!contour.length) begin(pointAt(0))
        for (let piece = 0; piece <= piecesOfACurve; piece++) contour.push(pointAt(piece / piecesOfACurve))
      }
    }
    return contours.filter(({ length }) => length > 1)
  }

  /** The same path for an SVG. */
  toString() {
    const write = (...numbers: readonly number[]) => numbers.map((number) => Number(number.toFixed(2))).join(' ')
    return this.steps
      .map((step, index) => {
        if (step[0] !== 'A') return step[0] + write(...(step.slice(1) as number[]))
        const [, , , radiusX, radiusY, , sweep] = step
        const [start, middle, end] = [0, 0.5, 1].map(curve(step)).map(({ x, y }) => write(x, y))
        // In two halves, since one arc cannot come back to where it began.
        const half = `A${write(radiusX, radiusY)} 0 0 ${sweep > 0 ? 1 : 0} `
        return `${index ? 'L' : 'M'}${start}${half}${middle}${half}${end}`
      })
      .join('')
  }
}

function curve(step: Curve, from: Point = { x: 0, y: 0 }) {
  if (step[0] === 'A') {
    const [, x, y, radiusX, radiusY, start, sweep] = step
    return (t: number): Point => ({
      x: x + radiusX * Math.cos(start + sweep * t),
      y: y + radiusY * Math.sin(start + sweep * t),
    })
  }
  const [, controlX, controlY, x, y] = step
  const control = { x: controlX, y: controlY }
  return (t: number) => between(between(from, control, t), between(control, { x, y }, t), t)
}

const between = (a: Point, b: Point, share: number): Point => ({
  x: a.x + (b.x - a.x) * share,
  y: a.y + (b.y - a.y) * share,
})

export const distance = (a: Point, b: Point) => Math.hypot(b.x - a.x, b.y - a.y)

const contourLength = (points: readonly Point[]) =>
  points.reduce((sum, point, index) => (index ? sum + distance(points[index - 1], point) : 0), 0)

/** The piece of a contour between two distances from its start. */
function contourPiece(points: readonly Point[], from: number, to: number): Point[] {
  const piece: Point[] = []
  let start = 0
  for (let index = 1; index < points.length && start < to; index++) {
    const [a, b] = [points[index - 1], points[index]]
    const length = distance(a, b)
    if (length && start + length >= from) {
      if (!piece.length) piece.push(between(a, b, Math.max(0, from - start) / length))
      piece.push(between(a, b, Math.min(1, (to - start) / length)))
    }
    start += length
  }
  return piece
}

/**
 * Cuts the path into dashes: the lengths are a dash and a gap in turn and run on from one contour to the next, while
 * each contour starts with a dash. Lengths that would never end leave the path whole.
 */
export function dashPath(path: Path, dashArray: readonly number[]): Path {
  if (!dashArray.some((length) => length > 0) || dashArray.some((length) => !(length >= 0))) return path
  const dashes = new Path()
  let next = 0
  for (const points of path.contours()) {
    const end = contourLength(points)
    for (let at = 0, isDash = true; at < end; isDash = !isDash) {
      const length = dashArray[next++ % dashArray.length]
      if (isDash && length) {
        contourPiece(points, at, at + length).forEach(({ x, y }, index) => {
          if (index) dashes.lineTo(x, y)
          else dashes.moveTo(x, y)
        })
      }
      at += length
    }
  }
  return dashes
}

/** A polygon holds its upper edges, not its lower ones, so that of two that touch only one is hit. */
export function isPointInPolygon(polygon: readonly Point[], { x, y }: Point): boolean {
  let isInside = false
  polygon.forEach((a, index) => {
    const b = polygon.at(index - 1)!
    if (a.y <= y !== b.y <= y && x < ((b.x - a.x) * (y - a.y)) / (b.y - a.y) + a.x) isInside = !isInside
  })
  return isInside
}

export function clip(canvas: Canvas, { left, top, width, height }: Rect) {
  canvas.beginPath()
  canvas.rect(left, top, width, height)
  canvas.clip()
}

/** How a shape is painted. What is absent isn't; a stroke without width draws nothing. */
export interface StyleOptions {
  readonly fill?: Color
  readonly strokeColor?: Color
  readonly opacity?: number
  readonly strokeWidth?: number
}

/** The opacity takes the place of the fill's own, except for a transparent fill; the stroke keeps its own. */
export function drawPath(
  canvas: Canvas,
  path: Path,
  { fill, strokeColor, opacity = 1, strokeWidth = 0 }: StyleOptions,
) {
  path.trace(canvas)
  if (fill) {
    canvas.fillStyle = css(withOpacity(fill, opacity))
    canvas.fill()
  }
  if (strokeColor && strokeWidth > 0) {
    canvas.strokeStyle = css(strokeColor)
    canvas.lineWidth = strokeWidth
    canvas.stroke()
  }
}
