import { type LegendItem, type Placement, placeLegend } from '../legend/layout'
import type { TemplatePlace } from '../templates/templates'
import { AnimationController, clock } from './animation'
import { connectCalls, type TouchAnswer } from './callable_settings'
import { insets, type Rect, rect, type Size } from './geometry'
import { listenToTouches, type Touches } from './gestures'
import { type Layer, LayerStack, Notifier } from './layers'
import type { ChartOptions } from './options'
import { sameValue } from './settings'
import { type ChartTheme, chartThemes } from './theme'

/** Why a pass runs; of several that wait for one frame the last in this list counts. */
const reasons = ['redrawn', 'resized', 'toggled', 'changed', 'first'] as const
export type Reason = (typeof reasons)[number]

const noInsets = insets(0)

/** What one kind of chart is made of. It lives as long as its chart and reads the newest options and pass from it. */
interface ChartKind<Pass> {
  /**
   * Works out everything that the painters, the touches and the tooltip need, as plain geometry. On its way it hands
   * the legend's entries to `chart.place` and gets the plot area.
   */
  pass(): Pass
  /** Bottom first. */
  layers(): readonly Layer[]
  readonly touches: Touches
  /** The lengths of the entry animations, one for each series. Nothing: a running entry goes on. */
  entries?(): readonly number[] | undefined
  /** Where the views stand that the host was given. */
  templates?(): readonly TemplatePlace[]
  /** The margin lies around title, legend and plot; otherwise within the plot area. */
  readonly hasOuterMargin?: boolean
  /** Borders show and touches are answered while the chart still enters. */
  readonly isReadyAtOnce?: boolean
  /** Whether fingers that move are the chart's own. Otherwise the browser does with them what it does on the page. */
  followsFingers?(): boolean
  /** The chart has left the screen: timers end here. */
  stop?(): void
}

export type MakeKind<Options extends ChartOptions, Pass> = (chart: ChartState<Options, Pass>) => ChartKind<Pass>

/** What the host draws around and over the canvases. */
interface ChartView extends Placement {
  readonly templates: readonly TemplatePlace[]
  readonly followsFingers: boolean
  readonly theme: ChartTheme
}

/**
 * The life of one chart on a screen. It outlives every render: it decides when a pass runs, runs the entry animation,
 * paints the layers and remembers what the legend switched off.
 */
export class ChartState<Options extends ChartOptions = ChartOptions, Pass = unknown> {
  options: Options
  theme: ChartTheme = chartThemes.light
  /** The newest pass; there is none before the chart has a size. */
  pass?: Pass
  reason: Reason = 'first'
  /** The pass that the latest entry animation moves away from, until it has ended. */
  entryFrom?: Pass
  /** The first entry animation has ended: tooltips may show, borders and templates appear. */
  animateCompleted: boolean
  /** The indexes of the series or points that the legend switched off. */
  readonly toggled = new Set<number>()
  /** What a screen can call, by the names of its settings: "tooltipBehavior". */
  readonly answers = new Map<string, TouchAnswer>()
  readonly kind: ChartKind<Pass>
  readonly seriesRepaintNotifier = this.notifier()
  readonly tooltipRepaintNotifier = this.notifier()

  view: ChartView = { plot: rect(0, 0, 0, 0), templates: [], followsFingers: false, theme: this.theme }
  #placement: Placement = this.view
  #size: Size = { width: 0, height: 0 }
  #due?: Reason = 'first'
  #entries: readonly AnimationController[] = []
  #frame = 0
  #element?: HTMLElement
  #stack?: LayerStack
  readonly #listeners = new Set<() => void>()

  constructor(options: Options, makeKind: MakeKind<Options, Pass>) {
    this.options = options
    this.kind = makeKind(this)
    this.animateCompleted = this.kind.isReadyAtOnce ?? false
    connectCalls(options, this.answers)
  }

  /** For a layer that repaints by itself. */
  notifier() {
    return new Notifier(() => this.#requestFrame())
  }

  /** Lays out the legend and gives the plot area's place in the body of the chart. */
  place(items: readonly LegendItem[]): Rect {
    const margin = this.kind.hasOuterMargin ? undefined : this.options.margin
    this.#placement = placeLegend(this.options.legend, items, this.#size, margin)
    return this.#placement.plot
  }

  /** How far the entry animation of a series has come, from 0 to 1. */
  entryValue(series = 0) {
    return this.#entries[series]?.value ?? 1
  }

  /** A render of the screen. Only other options or other data start a pass. */
  update(options: Options) {
    const isChanged = !sameValue(this.options, options)
    this.options = options
    connectCalls(options, this.answers)
    if (isChanged) this.#run('changed')
  }

  resize(size: Size) {
    if (sameValue(size, this.#size)) return
    this.#size = size
    // The screen comes first, what moves into it with the next frame. A chart that stands still is part of the screen.
    const isStill = !this.kind.entries?.()?.some((duration) => duration > 0)
    if (this.pass || isStill) this.#run('resized')
    else this.#requestFrame()
  }

  /** Lays the chart out anew with the next frame, after a zoom or a pan. */
  redraw(reason: Reason = 'redrawn') {
    this.#ask(reason)
    this.#requestFrame()
  }

  /** A tap on an entry of the legend. */
  toggle(index: number) {
    if (!this.options.legend.toggleSeriesVisibility) return
    if (!this.toggled.delete(index)) this.toggled.add(index)
    this.redraw('toggled')
  }

  #ask(reason: Reason) {
    if (!this.#due || reasons.indexOf(reason) > reasons.indexOf(this.#due)) this.#due = reason
  }

  #run(reason: Reason) {
    this.#ask(reason)
    this.render()
  }

  /** One frame: animations, a pass if one is due, and the layers that ask for it. */
  render() {
    const isRunning = this.#tick()
    const isPass = this.#due !== undefined && this.#size.width > 0 && this.#size.height > 0
    if (isPass) this.#pass(this.#due!)
    // Half of the topmost axis label, an axis title or a marker at the edge may reach into the margin.
    const margin = this.kind.hasOuterMargin ? this.options.margin : noInsets
    if (this.pass) this.#stack?.paint(this.kind.layers(), this.view.plot, margin, isPass)
    if (isRunning || this.#entries.some(({ isCompleted }) => !isCompleted)) this.#requestFrame()
  }

  #pass(reason: Reason) {
    this.#due = undefined
    this.reason = reason
    if (this.#element && reason !== 'redrawn') {
      this.theme = chartThemes[getComputedStyle(this.#element).colorScheme === 'dark' ? 'dark' : 'light']
    }
    const former = this.pass
    this.pass = this.kind.pass()
    if (reasons.indexOf(reason) >= reasons.indexOf('toggled')) this.#enter(former)
    this.#show()
  }

  #enter(former: Pass | undefined) {
    const entries = this.kind.entries?.()
    if (!entries) return
    this.entryFrom = former
    this.#entries = entries.map((duration) => new AnimationController(duration))
    this.#endEntry()
  }

  /** True while something moves. */
  #tick(): boolean {
    const running = this.#entries.filter(({ isCompleted }) => !isCompleted)
    if (!running.length) return false
    for (const entry of running) entry.tick()
    this.seriesRepaintNotifier.value++
    this.#endEntry()
    return true
  }

  #endEntry() {
    if (this.#entries.some(({ isCompleted }) => !isCompleted)) return
    this.entryFrom = undefined
    this.animateCompleted = true
    if (this.pass) this.#show()
  }

  /** Tells the host when something changed that it draws. */
  #show() {
    const view: ChartView = {
      ...this.#placement,
      templates: (this.animateCompleted && this.kind.templates?.()) || [],
      followsFingers: this.kind.followsFingers?.() ?? false,
      theme: this.theme,
    }
    if (sameValue(view, this.view)) return
    this.view = view
    for (const listener of this.#listeners) listener()
  }

  readonly subscribe = (listener: () => void) => {
    this.#listeners.add(listener)
    return () => {
      this.#listeners.delete(listener)
    }
  }

  /** The element of the plot area stays the same for the chart's whole life on the screen. */
  mount(element: HTMLElement, layers: HTMLElement): () => void {
    this.#element = element
    this.#stack = new LayerStack(layers)
    const ignoreTouches = listenToTouches(element, this.kind.touches)
    this.redraw()
    return () => {
      ignoreTouches()
      this.kind.stop?.()
      clock.cancelFrame(this.#frame)
      this.#frame = 0
      this.#element = undefined
      this.#stack = undefined
    }
  }

  #requestFrame() {
    if (this.#frame || !this.#element) return
    this.#frame = clock.requestFrame(() => {
      this.#frame = 0
      this.render()
    })
  }
}
