import { LegendIconType } from '../common/enums'
import { degreesToRadians } from '../common/geometry'
import { Path } from '../common/path'
import { shapePath } from '../common/shapes'

type Draw = (width: number, height: number) => Path

/** A line from corner to corner, given for an icon 12 wide and 12 high. */
const trace = (path: Path, corners: readonly number[], width: number, height: number) => {
  for (let index = 0; index < corners.length; index += 2) {
    const [x, y] = [(corners[index] * width) / 12, (corners[index + 1] * height) / 12]
    if (index) path.lineTo(x, y)
    else path.moveTo(x, y)
  }
  return path
}

const figures =
  (...all: readonly (readonly number[])[]): Draw =>
  (width, height) =>
    all.reduce((path, corners) => trace(path, corners, width, height).close(), new Path())

const box = (left: number, top: number, right: number, bottom: number) =>
  [left, top, right, top, right, bottom, left, bottom] as const

const marker =
  (shape: LegendIconType, scale = 1): Draw =>
  (width, height) =>
    shapePath(shape, { x: 0, y: 0 }, { width: width * scale, height: height * scale })

const stairs = [-8.5, 6, -4.8, 6, -4.8, 0, -1.2, 0, -1.2, 6, 2.4, 6, 2.4, -6, 6, -6, 6, 6, 8.5, 6]

/** How a kind of series looks in a legend, around (0, 0). A line is drawn by itself. */
const shapes: Readonly<Record<string, Draw>> = {
  line: () => new Path(),
  spline: (w, h) =>
    new Path()
      .moveTo(-w / 2, h / 5)
      .quadraticTo(0, -h, 0, h / 5)
      .quadraticTo(w / 2, h / 2, w / 2, -h / 2),
  splinearea: (w, h) =>
    new Path()
      .moveTo(-w / 2, h / 2)
      .quadraticTo(0, -h, 0, h / 5)
      .quadraticTo(w / 2, -h / 2, w / 2, h / 2),
  stepline: (w, h) => trace(new Path(), stairs, w, h),
  steparea: figures([-8.5, 6, -8.5, -3, -4.8, -3, -4.8, -6, -1.2, -6, -1.2, 0, 2.4, 0, 2.4, -4, 6, -4, 6, 6]),
  area: figures([-8.5, 6, -4.25, -6, 0, 3, 4.25, -3, 8.5, 6]),
  bar: figures(box(-8.5, -7.2, 3.6, -3.6), box(-8.5, -1.9, 8.5, 1.7), box(-8.5, 3.4, -3, 7)),
  column: figures(box(-7.2, -2.4, -3.6, 6), box(-1.8, -8, 1.8, 6), box(3.6, 0, 7.2, 6)),
  bubble: marker(LegendIconType.circle),
  pyramid: marker(LegendIconType.triangle),
  funnel: marker(LegendIconType.invertedTriangle),
  pie(w, h) {
    const radius = Math.min(w, h) / 2
    return new Path()
      .moveTo(0, 0)
      .arc(0, 0, radius, radius, 0, degreesToRadians(270))
      .close()
      .moveTo(w / 10, -h / 10)
      .lineTo(radius, -h / 10)
      .arc(2, -2, radius, radius, degreesToRadians(-5), degreesToRadians(-80))
      .close()
  },
}

export const seriesShape = (kind: string): Draw => shapes[kind] ?? marker(LegendIconType.circle, 2)
