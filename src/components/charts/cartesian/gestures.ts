import { ActivationMode } from '../common/enums'
import type { Point } from '../common/geometry'
import type { Touches } from '../common/gestures'
import type { Layer } from '../common/layers'
import type { ChartTooltip } from '../common/tooltip'
import type { CartesianChart } from './state'

/** The trackball and the crosshair follow the finger. */
export interface Follower extends ChartTooltip {
  /** After its own delay, or after this one if it has none. */
  hide(delay?: number): void
}

export interface ZoomPan {
  /** The rectangle that selects what to zoom to. */
  readonly layer: Layer
  /** Two fingers, first where they touched down and then where they are. */
  pinch(starts: readonly Point[], now: readonly Point[]): void
  endPinch(): void
  pan(from: Point, to: Point): void
  doubleTap(at: Point): void
  drawSelection(from: Point, to: Point): void
  /** Zooms to the rectangle, if there is one. */
  endSelection(): void
}

/** Who answers touches on the plot area. Each asks its own options whether it is switched on at all. */
export interface Behaviors {
  readonly tooltip: ChartTooltip
  readonly trackball: Follower
  readonly crosshair: Follower
  readonly zoomPan: ZoomPan
  readonly selection: { select(at: Point): void }
}

/** How long a trackball or crosshair stays that a double tap showed. */
const doubleTapStay = 200

/** Decides who is told of a touch; what each then does is its own affair. */
export function cartesianTouches(chart: CartesianChart, behaviors: Behaviors): Touches {
  const { tooltip, trackball, crosshair, zoomPan, selection } = behaviors
  const fingers = new Map<number, { readonly start: Point; now: Point }>()
  let isPinching = false
  let dragStart: Point | undefined
  let lastDrag: Point | undefined
  /** Those that a long press has shown; only they follow the finger on. */
  const held = new Set<Follower>()

  const zoom = () => chart.options.zoomPanBehavior
  const followers = () =>
    [
      { follower: trackball, options: chart.options.trackballBehavior, isBlocked: false },
      // With selection zooming on, a long press draws the rectangle instead.
      {
        follower: crosshair,
        options: chart.options.crosshairBehavior,
        isBlocked: zoom().enableSelectionZooming,
      },
    ].filter(({ options }) => options.enable)

  const follow = (at: Point, isLongPress: boolean) => {
    for (const { follower, options, isBlocked } of followers()) {
      const isHeld = held.has(follower) && !(isLongPress && isBlocked)
      if (options.activationMode === ActivationMode.singleTap || isHeld) follower.show(at)
    }
  }

  const release = () => {
    for (const { follower, options } of followers()) {
      if (options.shouldAlwaysShow || options.activationMode === ActivationMode.doubleTap) continue
      follower.hide()
      held.delete(follower)
    }
  }

  /** The steps that every way of touching shares. */
  const activate = (mode: ActivationMode, at: Point) => {
    const { tooltipBehavior, selectionGesture } = chart.options
    if (tooltipBehavior.enable && tooltipBehavior.activationMode === mode) tooltip.show(at)
    if (selectionGesture === mode) selection.select(at)
    for (const { follower, options, isBlocked } of followers()) {
      if (options.activationMode !== mode || isPinching) continue
      if (mode === ActivationMode.longPress) {
        if (isBlocked) continue
        held.add(follower)
      }
      follower.show(at)
      if (mode === ActivationMode.doubleTap) follower.hide(doubleTapStay)
    }
  }

  return {
    pointerDown(at, pointer) {
      if (zoom().enablePinching && fingers.size < 2) fingers.set(pointer, { start: at, now: at })
      if (chart.options.selectionGesture === ActivationMode.singleTap && !isPinching) selection.select(at)
      follow(at, false)
    },
    pointerMove(at, pointer) {
      const finger = fingers.get(pointer)
      if (!finger || fingers.size < 2) return
      finger.now = at
      isPinching = true
      const both = [...fingers.values()]
      zoomPan.pinch(
        both.map(({ start }) => start),
        both.map(({ now }) => now),
      )
    },
    pointerUp(at, _pointer, isCancelled) {
      if (isPinching) zoomPan.endPinch()
      fingers.clear()
      isPinching = false
      const { enable, activationMode } = chart.options.tooltipBehavior
      if (!isCancelled && enable && activationMode === ActivationMode.singleTap) tooltip.show(at)
      release()
    },

    panDown(at) {
      dragStart = at
      lastDrag = undefined
    },
    panUpdate(at) {
      if (isPinching) return
      if (zoom().enablePanning && lastDrag) zoomPan.pan(lastDrag, at)
      lastDrag = at
      follow(at, false)
    },
    panEnd: release,

    doubleTap(at) {
      activate(ActivationMode.doubleTap, at)
      if (zoom().enableDoubleTapZooming) zoomPan.doubleTap(at)
    },

    longPress: (at) => activate(ActivationMode.longPress, at),
    longPressMove(at) {
      if (!isPinching && zoom().enableSelectionZooming && dragStart) zoomPan.drawSelection(dragStart, at)
      follow(at, true)
    },
    longPressEnd() {
      if (!isPinching && zoom().enableSelectionZooming) zoomPan.endSelection()
    },
  }
}
