import type { Point } from '../common/geometry'
import type { Layer } from '../common/layers'

export interface TouchLayerOptions<Found> extends Omit<Layer, 'paint' | 'isFleeting'> {
  /** What a touch means. Nothing hides the layer. */
  readonly find: (at: Point, former?: Found) => Found | undefined
  readonly paint: (canvas: Parameters<Layer['paint']>[0], found: Found) => void
}

/**
 * A layer that answers a touch and goes again: the tooltip, the trackball, the crosshair. It outlives every pass, so a
 * new touch always ends the timer of the one before.
 */
export class TouchLayer<Found> {
  readonly layer: Layer
  readonly #find: TouchLayerOptions<Found>['find']
  #found?: Found
  #timer?: ReturnType<typeof setTimeout>

  constructor({ find, paint, ...layer }: TouchLayerOptions<Found>) {
    this.#find = find
    this.layer = {
      ...layer,
      isFleeting: true,
      paint: (canvas) => this.#found !== undefined && paint(canvas, this.#found),
    }
  }

  show(at: Point) {
    clearTimeout(this.#timer)
    this.#found = this.#find(at, this.#found)
    this.layer.repaint.increment()
  }

  /** In so many milliseconds. */
  hide(delay = 0) {
    clearTimeout(this.#timer)
    if (this.#found === undefined) return
    if (delay >= 1) {
      this.#timer = setTimeout(() => this.hide(), delay)
      return
    }
    this.#found = undefined
    this.layer.repaint.increment()
  }

  /** The chart was laid out anew. */
  refresh() {
    if (this.#found !== undefined) this.layer.repaint.increment()
  }

  /** The chart has left the screen. */
  stop() {
    clearTimeout(this.#timer)
    this.#found = undefined
  }
}
