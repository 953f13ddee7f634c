import { ChartAlignment } from './enums'
import { degreesToRadians, type Point, type Rect, rectOfEdges, type Size } from './geometry'
import { changed, type Given, Settings, take } from './settings'
import { black, type Color, css } from './theme'

export type Canvas = CanvasRenderingContext2D

export class ChartTextStyle extends Settings {
  readonly color?: Color
  readonly fontFamily?: string
  readonly fontStyle?: 'normal' | 'italic'
  readonly fontWeight?: number
  readonly fontSize?: number

  constructor(given?: Given<ChartTextStyle>) {
    super()
    take(this, given)
  }
}

/** The style with its missing fields taken from the defaults. */
export const getTextStyle = (style: Given<ChartTextStyle> | undefined, defaults: Given<ChartTextStyle>) =>
  changed(new ChartTextStyle(defaults), style ?? {})

/** The fonts that the settings name are seldom on a phone, so its own one follows. */
export const fontOf = ({ fontStyle = 'normal', fontWeight = 400, fontSize = 14, fontFamily }: Given<ChartTextStyle>) =>
  `${fontStyle} ${fontWeight} ${fontSize}px ${fontFamily ? `"${fontFamily}", ` : ''}system-ui, sans-serif`

type TextMeasure = (text: string, style: Given<ChartTextStyle>) => Size

interface LineBox extends Size {
  readonly ascent: number
}

/** A pan writes the same texts in every frame. */
const lineBoxes = new Map<string, LineBox>()
let sheet: Canvas | undefined

function lineBox(font: string, line: string): LineBox {
  const key = `${font} ${line}`
  const known = lineBoxes.get(key)
  if (known) return known
  if (lineBoxes.size > 5000) lineBoxes.clear()
  const box = isNumber.test(line) ? numberBox(font, line) : measureLine(font, line)
  lineBoxes.set(key, box)
  return box
}

const isNumber = /^[-.\d]{2,}$/

/** Digits are as wide in a row as alone; the value axis shows new numbers with every step of a pan. */
const numberBox = (font: string, line: string): LineBox => ({
  ...lineBox(font, '0'),
  width: [...line].reduce((sum, digit) => sum + lineBox(font, digit).width, 0),
})

function measureLine(font: string, line: string): LineBox {
  sheet ??= document.createElement('canvas').getContext('2d')!
  sheet.font = font
  const { width, fontBoundingBoxAscent: ascent, fontBoundingBoxDescent: descent } = sheet.measureText(line)
  return { width, ascent, height: ascent + descent }
}

const measureInBrowser: TextMeasure = (text, style) => {
  const font = fontOf(style)
  const lines = text.split('\n').map((line) => lineBox(font, line))
  return { width: Math.max(...lines.map(({ width }) => width)), height: lines.length * lines[0].height }
}

let measure = measureInBrowser

/** Every place in a chart follows from this one function; tests put a ruler of their own here. */
export function setTextMeasure(ruler: TextMeasure = measureInBrowser) {
  measure = ruler
}

/** The box of a text, one line for each line break; with an angle the box around the turned text. */
export function measureText(text: string, style: Given<ChartTextStyle>, angle?: number): Size {
  const size = measure(text, style)
  return angle === undefined ? size : rotatedTextSize(size, angle)
}

/** The box around a turned text, centred on (0, 0). Reckoned in single precision, so that 0 and 90 degrees are exact. */
function rotatedTextSize({ width, height }: Size, angle: number): Rect {
  const sin = Math.fround(Math.sin(degreesToRadians(angle)))
  const cos = Math.fround(Math.cos(degreesToRadians(angle)))
  const corners = [-1, 1].flatMap((x) => [-1, 1].map((y) => ({ x: (x * width) / 2, y: (y * height) / 2 })))
  const xs = corners.map(({ x, y }) => Math.fround(x * cos - y * sin))
  const ys = corners.map(({ x, y }) => Math.fround(x * sin + y * cos))
  return rectOfEdges(Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys))
}

let written: string[] = []

/** What the painting wrote, so that a screen reader can say it. */
export function textsWritten(paint: () => void): string[] {
  written = []
  paint()
  return written
}

/**
 * Writes the text with its top left corner at the point; with an angle above 0 centred on the point and turned about
 * it. Several lines stand as aligned within the widest.
 */
export function drawText(
  canvas: Canvas,
  text: string,
  at: Point,
  style: Given<ChartTextStyle>,
  angle = 0,
  alignment: ChartAlignment = ChartAlignment.center,
) {
  const font = fontOf(style)
  canvas.font = font
  canvas.fillStyle = css(style.color ?? black)
  const lines = text.split('\n').map((line) => ({ line, ...lineBox(font, line) }))
  const widest = Math.max(...lines.map(({ width }) => width))
  const share = alignment.index / 2
  const write = (left: number, top: number) =>
    lines.forEach(({ line, width, ascent, height }, index) => {
      canvas.fillText(line, left + (widest - width) * share, top + ascent + index * height)
    })
  if (angle > 0) {
    canvas.save()
    canvas.translate(at.x, at.y)
    canvas.rotate(degreesToRadians(angle))
    write(-widest / 2, (-lines.length * lines[0].height) / 2)
    canvas.restore()
  } else {
    write(at.x, at.y)
  }
  written.push(text)
}
