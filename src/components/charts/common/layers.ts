import type { Size } from './geometry'
import { type Canvas, textsWritten } from './text'

/** Counting it up repaints the layers that listen to it, and nothing else, with the next frame. */
export class Notifier {
  value = 0
  readonly #changed: () => void

  constructor(changed: () => void) {
    this.#changed = changed
  }

  increment() {
    this.value++
    this.#changed()
  }
}

/** One canvas of the plot area. It is painted after each pass and whenever its notifier has counted up. */
export interface Layer {
  readonly name: string
  readonly repaint: Notifier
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
  readonly #element: HTMLElement
  readonly #sheets = new Map<string, Sheet>()
  #order = ''

  constructor(element: HTMLElement) {
    this.#element = element
  }

  paint(layers: readonly Layer[], size: Size, isAll: boolean) {
    this.#arrange(layers)
    for (const layer of layers) {
      const sheet = this.#sheets.get(layer.name)!
      if (!isAll && sheet.painted === layer.repaint.value) continue
      sheet.painted = layer.repaint.value
      const canvas = fitToDevice(sheet.canvas, size)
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
    this.#element.replaceChildren(...sheets.flatMap(({ canvas, text }) => [canvas, text]))
  }
}

function newSheet({ name, isSpoken }: Layer): Sheet {
  const canvas = document.createElement('canvas')
  const text = document.createElement('p')
  canvas.dataset.layer = name
  text.dataset.layer = name
  if (isSpoken) text.role = 'status'
  return { canvas, text, painted: -1 }
}

/** How far a canvas reaches beyond the plot area: half of the topmost axis label, of a marker at the edge. */
const bleed = 10

function fitToDevice(element: HTMLCanvasElement, { width, height }: Size): Canvas {
  const [columns, rows] = [width, height].map((length) => Math.round((length + 2 * bleed) * devicePixelRatio))
  const canvas = element.getContext('2d')!
  if (element.width !== columns || element.height !== rows) {
    element.width = columns
    element.height = rows
    element.style.inset = `${-bleed}px`
    element.style.width = `${width + 2 * bleed}px`
    element.style.height = `${height + 2 * bleed}px`
  }
  canvas.setTransform(1, 0, 0, 1, 0, 0)
  canvas.clearRect(0, 0, columns, rows)
  canvas.scale(devicePixelRatio, devicePixelRatio)
  canvas.translate(bleed, bleed)
  canvas.save()
  return canvas
}
