import type { Canvas } from '../common/text'

/**
 * Adds a line to the canvas' path. Of thousands of points in one column of device pixels only the first, the lowest,
 * the highest and the last show, so only these are drawn.
 */
export class LineTracer {
  readonly #canvas: Canvas
  readonly #columnsPerPixel: number
  #column = Number.NaN
  /** Points that wait in the column, and whether the lowest came before the highest. */
  #waiting = 0
  #isLowFirst = true
  #lowX = 0
  #lowY = 0
  #highX = 0
  #highY = 0
  #lastX = 0
  #lastY = 0

  constructor(canvas: Canvas) {
    this.#canvas = canvas
    this.#columnsPerPixel = canvas.getTransform().a
  }

  moveTo(x: number, y: number) {
    this.end()
    this.#canvas.moveTo(x, y)
    this.#column = Math.floor(x * this.#columnsPerPixel)
  }

  lineTo(x: number, y: number) {
    const column = Math.floor(x * this.#columnsPerPixel)
    if (column !== this.#column) {
      this.end()
      this.#canvas.lineTo(x, y)
      this.#column = column
      return
    }
    const isFirst = this.#waiting++ === 0
    if (isFirst || y < this.#lowY) {
      this.#lowX = x
      this.#lowY = y
      this.#isLowFirst = isFirst
    }
    if (isFirst || y > this.#highY) {
      this.#highX = x
      this.#highY = y
      this.#isLowFirst = !isFirst
    }
    this.#lastX = x
    this.#lastY = y
  }

  end() {
    if (this.#waiting > 1) {
      if (this.#isLowFirst) this.#canvas.lineTo(this.#lowX, this.#lowY)
      this.#canvas.lineTo(this.#highX, this.#highY)
      if (!this.#isLowFirst) this.#canvas.lineTo(this.#lowX, this.#lowY)
    }
    if (this.#waiting > 0) this.#canvas.lineTo(this.#lastX, this.#lastY)
    this.#waiting = 0
  }
}
