import type { Point } from './geometry'
import { distance } from './path'

const longPressTime = 500
const doubleTapTime = 300
const slop = 18
/** A thumb seldom lands twice on the same spot; both taps of a double tap lie within one touch target. */
const doubleTapReach = 44

/** What a kind of chart may listen to. All positions are local to the plot area. */
export interface Touches {
  /** Raw events of every finger, also of those that a gesture claims. They come before the gesture's own. */
  pointerDown?(at: Point, pointer: number): void
  pointerMove?(at: Point, pointer: number): void
  /** A cancelled touch ends like a lifted one, but is no tap. */
  pointerUp?(at: Point, pointer: number, isCancelled: boolean): void

  doubleTap?(at: Point): void
  longPress?(at: Point): void
  longPressMove?(at: Point): void
  /** `isDropped`: not lifted, but a second finger has come, or the touch was cancelled. */
  longPressEnd?(isDropped: boolean): void
  /** Comes with the touch itself, before any movement. */
  panDown?(at: Point): void
  panUpdate?(at: Point): void
  panEnd?(): void
}

/**
 * Turns the pointer events of one element into touches. The element outlives every redraw, so a drag goes on while the
 * chart is laid out anew under the finger.
 */
export function listenToTouches(element: HTMLElement, touches: Touches): () => void {
  const fingers = new Map<number, Point>()
  let gesture: 'none' | 'tap' | 'pan' | 'longPress' = 'none'
  let start: Point = { x: 0, y: 0 }
  /** Whether the browser leaves the fingers to the chart. On an enlarged page it may take any that moves. */
  let isFollowing = false
  let lastTap: { at: Point; time: number } | undefined
  let longPress: ReturnType<typeof setTimeout> | undefined

  const localPoint = (event: PointerEvent): Point => {
    const { left, top } = element.getBoundingClientRect()
    return { x: event.clientX - left, y: event.clientY - top }
  }

  const endGesture = (isDropped: boolean) => {
    clearTimeout(longPress)
    if (gesture === 'pan') touches.panEnd?.()
    if (gesture === 'longPress') touches.longPressEnd?.(isDropped)
    gesture = 'none'
  }

  const down = (event: PointerEvent) => {
    if (event.button) return
    const at = localPoint(event)
    fingers.set(event.pointerId, at)
    element.setPointerCapture(event.pointerId)
    touches.pointerDown?.(at, event.pointerId)
    if (fingers.size > 1) return endGesture(true)
    gesture = 'tap'
    start = at
    isFollowing = getComputedStyle(element).touchAction === 'none'
    touches.panDown?.(at)
    longPress = setTimeout(() => {
      gesture = 'longPress'
      touches.longPress?.(start)
    }, longPressTime)
  }

  const move = (event: PointerEvent) => {
    if (!fingers.has(event.pointerId)) return
    const at = localPoint(event)
    fingers.set(event.pointerId, at)
    if (gesture === 'tap' && distance(start, at) > slop) {
      clearTimeout(longPress)
      gesture = 'pan'
    }
    if (!isFollowing) return
    touches.pointerMove?.(at, event.pointerId)
    if (gesture === 'pan') touches.panUpdate?.(at)
    if (gesture === 'longPress') touches.longPressMove?.(at)
  }

  const up = (event: PointerEvent) => {
    if (!fingers.delete(event.pointerId)) return
    const at = localPoint(event)
    const isCancelled = event.type === 'pointercancel'
    const isTap = gesture === 'tap' && !isCancelled
    touches.pointerUp?.(at, event.pointerId, isCancelled)
    endGesture(isCancelled)
    const [left] = fingers.values()
    if (fingers.size === 1) {
      // After a pinch the finger that stays moves the chart on.
      gesture = 'pan'
      touches.panDown?.(left)
    }
    if (!isTap) {
      lastTap = undefined
    } else if (
      lastTap &&
      event.timeStamp - lastTap.time <= doubleTapTime &&
      distance(lastTap.at, at) <= doubleTapReach
    ) {
      lastTap = undefined
      touches.doubleTap?.(at)
    } else {
      lastTap = { at, time: event.timeStamp }
    }
  }

  const noMenu = (event: Event) => event.preventDefault()
  const listeners = { pointerdown: down, pointermove: move, pointerup: up, pointercancel: up, contextmenu: noMenu }
  const entries = Object.entries(listeners) as [string, EventListener][]
  for (const [type, listener] of entries) element.addEventListener(type, listener)
  return () => {
    clearTimeout(longPress)
    for (const [type, listener] of entries) element.removeEventListener(type, listener)
  }
}
