import { ActivationMode } from '../common/enums'
import type { Point } from '../common/geometry'
import type { Touches } from '../common/gestures'
import type { Layer } from '../common/layers'
import { findTooltipPoint } from '../interaction/cartesian_tooltip'
import { LineSelection } from '../interaction/line_selection'
import { makeTooltip } from '../interaction/tooltip'
import type { TouchLayer } from '../interaction/touch_layer'
import { ZoomPan } from '../interaction/zoom_pan'
import type { CartesianChart } from './chart_options'
import type { CartesianPass } from './pass'

/** How long a trackball or crosshair stays that a double tap showed, if it has no delay of its own. */
const doubleTapStay = 200

/** What answers the touches on a chart with axes. Here it is decided who is told of one; what each does is its own affair. */
export function answerTouches(chart: CartesianChart) {
  const tooltip = makeTooltip(chart, (at) => findTooltipPoint(chart, at))
  const zoomPan = new ZoomPan(chart)
  const selection = new LineSelection(chart)
  const followerLayers = new Map<string, TouchLayer<Point>>()

  const fingers = new Map<number, { start: Point; now: Point }>()
  let isPinching = false
  let dragStart: Point | undefined
  let lastDrag: Point | undefined
  /** Those that a long press has shown; only they follow the finger on. */
  const held = new Set<TouchLayer<Point>>()

  const zoom = () => chart.options.zoomPanBehavior

  /** The first two fingers pinch. */
  const track = (pointer: number, at: Point) => {
    if (zoom().enablePinching && fingers.size < 2) fingers.set(pointer, { start: at, now: at })
    return fingers.get(pointer)
  }

  /** What the fingers did so far counts no more; they begin anew where they move next. */
  const forgetMoves = () => {
    zoomPan.endPinch()
    fingers.clear()
    isPinching = false
    zoomPan.endSelection(true)
    dragStart = lastDrag = undefined
  }

  /** Those switched on. With selection zooming on, a long press draws its rectangle instead of the crosshair. */
  const followers = () =>
    (['trackballBehavior', 'crosshairBehavior'] as const).flatMap((name) => {
      const options = chart.options[name]
      if (!options?.enable) return []
      const layer = followerLayers.get(name) ?? options.makeLayer(chart, () => chart.options[name] ?? options)
      followerLayers.set(name, layer)
      return { layer, options, isBlocked: name === 'crosshairBehavior' && zoom().enableSelectionZooming }
    })

  const follow = (at: Point, gesture: 'down' | 'drag' | 'longPress') => {
    for (const { layer, options, isBlocked } of followers()) {
      const isHeld = held.has(layer) && gesture !== 'down' && !(gesture === 'longPress' && isBlocked)
      if (options.activationMode === ActivationMode.singleTap || isHeld) layer.show(at)
    }
  }

  const release = () => {
    for (const { layer, options } of followers()) {
      if (options.shouldAlwaysShow || options.activationMode === ActivationMode.doubleTap) continue
      layer.hide(options.hideDelay)
      held.delete(layer)
    }
  }

  /** The steps that every way of touching shares. */
  const activate = (mode: ActivationMode, at: Point) => {
    const { tooltipBehavior, selectionGesture } = chart.options
    if (tooltipBehavior.activationMode === mode) tooltip.show(at)
    if (selectionGesture === mode) selection.select(at)
    for (const { layer, options, isBlocked } of followers()) {
      if (options.activationMode !== mode || isPinching) continue
      if (mode === ActivationMode.longPress) {
        if (isBlocked) continue
        held.add(layer)
      }
      layer.show(at)
      if (mode === ActivationMode.doubleTap && !options.shouldAlwaysShow) layer.hide(options.hideDelay || doubleTapStay)
    }
  }

  const touches: Touches = {
    pointerDown(at, pointer) {
      track(pointer, at)
      if (isPinching) return
      if (chart.options.selectionGesture === ActivationMode.singleTap) selection.select(at)
      follow(at, 'down')
    },
    pointerMove(at, pointer) {
      const finger = fingers.get(pointer) ?? track(pointer, at)
      if (!finger) return
      // A pinch starts where both fingers are now, whatever they or others did before.
      if (!isPinching) for (const each of fingers.values()) each.start = each.now
      finger.now = at
      if (fingers.size < 2) return
      isPinching = true
      const both = [...fingers.values()]
      zoomPan.pinch(
        both.map(({ start }) => start),
        both.map(({ now }) => now),
      )
    },
    pointerUp(at, pointer, isCancelled) {
      zoomPan.endPinch()
      fingers.delete(pointer)
      isPinching = false
      if (!isCancelled && chart.options.tooltipBehavior.activationMode === ActivationMode.singleTap) tooltip.show(at)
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
      follow(at, 'drag')
    },
    panEnd: release,

    doubleTap(at) {
      activate(ActivationMode.doubleTap, at)
      if (zoom().enableDoubleTapZooming) zoomPan.doubleTap(at)
    },

    longPress: (at) => activate(ActivationMode.longPress, at),
    longPressMove(at) {
      if (!isPinching && zoom().enableSelectionZooming && dragStart) zoomPan.drawSelection(dragStart, at)
      follow(at, 'longPress')
    },
    longPressEnd(isDropped) {
      if (!isPinching && zoom().enableSelectionZooming) zoomPan.endSelection(isDropped)
    },
  }

  return {
    touches,
    selection,
    /** Those of the behaviours that are switched on. */
    layers: (): Layer[] => [
      ...(zoom().enableSelectionZooming ? [zoomPan.layer] : []),
      ...(chart.options.tooltipBehavior.enable ? [tooltip.layer] : []),
      ...followers().map(({ layer }) => layer.layer),
    ],
    followsFingers: () => {
      const { enablePinching, enablePanning, enableSelectionZooming } = zoom()
      return enablePinching || enablePanning || enableSelectionZooming || followers().length > 0
    },
    /** The chart was laid out anew: its points stand elsewhere. */
    laidOut(pass: CartesianPass) {
      tooltip.hide()
      // The phone was turned: the fingers are elsewhere on the chart, though they have not moved.
      if (chart.reason === 'resized') forgetMoves()
      else selection.begin(pass)
      for (const { layer } of followers()) layer.refresh()
    },
    stop() {
      fingers.clear()
      tooltip.stop()
      for (const layer of followerLayers.values()) layer.stop()
    },
  }
}
