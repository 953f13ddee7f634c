import type { Insets, Size } from './geometry'
import { type Canvas, textsWritten } from './text'

/** Counting it up repaints the layers that listen to it, and nothing else, with the next frame. */
export class Notifier {
  value = 0

  constructor(private readonly changed: () => void) {}

  increment() {
    this.value++
    this.changed()
  }
}

/** One canvas of the plot area. It is painted after each pass and whenever its notifier has counted up. */
export interface Layer {
  readonly name: string
  readonly repaint: Notifier
  /** Painted only when its notifier has counted up, not with each pass: a pan doesn't wait for what doesn't show. */
  readonly isFleeting?: boolean
  /** A screen reader says at once what this layer writes. */
  readonly isSpoken?: boolean
  paint(canvas: Canvas): void
}

interface Sheet {
  readonly canvas: HTMLCanvasElement
  /** What the canvas writes, for screen readers and for tests. */
  readonly text: HTMLElement
  painted: number
}

/** The canvases of a chart, each scaled to the device and painted on its own. */
export class LayerStack {
  readonly #sheets = new Map<string, Sheet>()
  #order = ''

  constructor(private readonly element: HTMLElement) {}

  /** Each canvas covers the plot area and the margin around it; its origin is that of the plot area. */
  paint(layers: readonly Layer[], size: Size, margin: Insets, isAll: boolean) {
    this.#arrange(layers)
    for (const layer of layers) {
      const sheet = this.#sheets.get(layer.name)!
      const isDue = isAll && !layer.isFleeting
      if (!isDue && sheet.painted === layer.repaint.value) continue
      sheet.painted = layer.repaint.value
      const canvas = fitToDevice(sheet.canvas, size, margin)
      const text = textsWritten(() => layer.paint(canvas)).join('\n')
      canvas.restore()
      if (sheet.text.textContent !== text) sheet.text.textContent = text
    }
  }

  #arrange(layers: readonly Layer[]) {
    const order = layers.map(({ name }) => name).join()
    if (order === this.#order) return
    this.#order = order
    const sheets = layers.map((layer) => this.#sheets.get(layer.name) ?? newSheet(layer))
    this.#sheets.clear()
    layers.forEach(({ name }, index) => {
      this.#sheets.set(name, sheets[index])
    })
    this.element.replaceChildren(...sheets.flatMap(({ canvas, text }) => [canvas, text]))
  }
}

function newSheet({ name, isSpoken, repaint }: Layer): Sheet {
  const canvas = document.createElement('canvas')
  const text = document.createElement('p')
  canvas.dataset.layer = name
  text.dataset.layer = name
  if (isSpoken) text.role = 'status'
  // A phone short of memory drops pictures, mostly while another app is in front.
  canvas.addEventListener('contextrestored', () => repaint.increment())
  return { canvas, text, painted: 0 }
}

function fitToDevice(element: HTMLCanvasElement, plot: Size, { left, top, right, bottom }: Insets): Canvas {
  const [width, height] = [plot.width + left + right, plot.height + top + bottom]
  const [columns, rows] = [width, height].map((length) => Math.round(length * devicePixelRatio))
  const canvas = element.getContext('2d')!
  if (element.width !== columns || element.height !== rows) {
    element.width = columns
    element.height = rows
    Object.assign(element.style, { left: `${-left}px`, top: `${-top}px`, width: `${width}px`, height: `${height}px` })
  }
  canvas.setTransform(1, 0, 0, 1, 0, 0)
  canvas.clearRect(0, 0, columns, rows)
  canvas.scale(devicePixelRatio, devicePixelRatio)
  canvas.translate(left, top)
  canvas.save()
  return canvas
}
