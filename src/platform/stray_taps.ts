import { isIos } from './device'

/** How far beside a button a finger may land, in pixels: less than half a line of text. */
const reach = 8
const nearby = [
  [0, 0],
  [reach, 0],
  [-reach, 0],
  [0, reach],
  [0, -reach],
]

/**
 * Screen readers press as a mouse, or on an iPhone by a touch without an extent, at a wrong place. Fingers on some Android
 * phones have none either, but a pressure.
 */
const isFinger = ({ pointerType, width, pressure }: PointerEvent) =>
  pointerType === 'touch' && (width > 0 || (pressure > 0 && !isIos()))

/**
 * Browsers give a finger's tap on what answers none, such as a picture or a text, to a button as far as 16 pixels away, and
 * that may remove or send something. Here a button gets only those that touch or barely miss it.
 */
export function refuseStrayTaps(): void {
  const { document } = globalThis
  /** By button or label, the last finger that touched or barely missed it. Each finger has a higher number. */
  const touched = new WeakMap<Element, number>()
  let newest: number | undefined
  // As the finger lands: the click's own place has been moved to the button, and the button may have moved by then. Old
  // browsers have even put the button in the place of what the finger touches.
  const note = (press: PointerEvent) => {
    const { pointerId, clientX, clientY } = press
    newest = isFinger(press) ? pointerId : undefined
    for (const [right, down] of nearby) {
      const part = document.elementFromPoint(clientX + right, clientY + down)?.closest('button, label')
      if (part) touched.set(part, pointerId)
    }
  }
  const check = (click: MouseEvent) => {
    const button = (click.target as Element).closest('button')
    const isByKey = click.detail === 0
    if (!button || isByKey || newest === undefined) return
    // While the app is busy, the next finger lands before the click of the last. On older iPhones it may be either's.
    const { pointerId = newest - 1 } = click as Partial<PointerEvent>
    // However a browser numbers its clicks, what the newest finger touched gets them.
    const finger = Math.min(pointerId, newest)
    const isMeant = [button, ...button.labels].some((part) => touched.get(part)! >= finger)
    if (!isMeant) click.stopPropagation()
  }
  document.addEventListener('pointerdown', note, true)
  document.addEventListener('click', check, true)
}
