/** How far beside a button a finger may land, in pixels: less than half a line of text. */
const reach = 8
const nearby = [
  [reach, 0],
  [-reach, 0],
  [0, reach],
  [0, -reach],
]

/**
 * Browsers give a tap on what answers none, such as a picture or a text, to a button as far as 16 pixels away, and that
 * may remove or send something. Here a button gets only the taps that touch or barely miss it.
 */
export function refuseStrayTaps(): void {
  const { document } = globalThis
  let touched: readonly (Element | null)[] = []
  // As the finger lands: the click's own place has been moved to the button, and the button may have moved by then.
  const note = ({ target, clientX, clientY }: PointerEvent) => {
    const around = nearby.map(([right, down]) => document.elementFromPoint(clientX + right, clientY + down))
    touched = [target as Element, ...around]
  }
  const check = (click: MouseEvent) => {
    const button = (click.target as Element).closest('button')
    const isByKey = click.detail === 0 // or by a screen reader
    if (!button || isByKey) return
    const isMeant = [button, ...button.labels].some((part) => touched.some((each) => part.contains(each)))
    if (!isMeant) click.stopPropagation()
  }
  document.addEventListener('pointerdown', note, true)
  document.addEventListener('click', check, true)
}
