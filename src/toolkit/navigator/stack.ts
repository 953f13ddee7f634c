import type { ReactNode } from 'react'
import type { AnyPage, Page } from '../../framework/component'
import type { Arguments, Navigator, Opened, PopupOptions } from '../../framework/navigator'
import { beginEra, PageStore } from '../../framework/page_store'
import { Watchable } from '../../framework/watchable'

interface Loaded {
  readonly name: string
  readonly page: AnyPage
}

interface Options {
  /** Fetches the code of a route's page. */
  readonly load: (route: string) => Promise<Loaded>
  /** A route is about to open. */
  readonly onRoute?: (route: string) => void
  /** The code of a page could not be fetched. */
  readonly onLoadFailure?: () => void
  /** The screen that takes the place of the last one when that closes. Without one the app is left. */
  readonly closesInto?: (route: string) => string | undefined
}

/** All that is open, from the bottom up: pages with the dialogs, sheets and overlays that they show. */
export class NavigatorStack extends Watchable {
  entries: readonly Entry[] = []
  /** The code of a page is on its way. */
  isLoading = false
  #startingOver: string | undefined
  /** The push whose page is on its way, until the back key calls it off. */
  #awaited: symbol | undefined

  constructor(private readonly options: Options) {
    super()
  }

  get topPage(): PageEntry | undefined {
    return this.entries.findLast((entry) => entry instanceof PageEntry)
  }

  /** How many entries the browser's history needs, so that the back key comes here first. */
  get depth(): number {
    const root = this.entries[0]
    const below = root instanceof PageEntry ? root.stepsBelow : 0
    return Math.max(0, this.entries.length - 1 + below)
  }

  /** Takes everything away at once and puts one page there alone, however long its code takes to come. */
  async startOver(route: string): Promise<void> {
    const isThereAlready = this.topPage?.route === route && this.entries.length === 1
    if (isThereAlready || this.#startingOver === route) return
    this.#startingOver = route
    beginEra()
    this.#exchange(this.entries)
    const loaded = await this.#load(route, true)
    this.#startingOver = undefined
    if (loaded) this.#exchange(this.entries, new PageEntry(this, route, loaded, {}))
  }

  /** The back key: stops waiting for a page, closes the top entry, or asks it. `false` when the app may be left. */
  back(): boolean {
    const top = this.entries.at(-1)
    if (!top) return false
    if (this.#awaited) {
      this.#awaited = undefined
      this.#setLoading(false)
      return true
    }
    if (top.isLast) return !top.mayClose()
    top.dismiss()
    return true
  }

  closesInto({ route }: PageEntry): string | undefined {
    return this.options.closesInto?.(route)
  }

  /** A screen begins or ends to ask before it is left, which may change the depth. */
  followGuard(): void {
    this.changed()
  }

  async push(from: PageEntry, route: string, args: Arguments): Promise<unknown> {
    if (from !== this.topPage || this.isLoading) return undefined
    const awaited = Symbol(route)
    this.#awaited = awaited
    const loaded = await this.#load(route)
    if (this.#awaited !== awaited) return undefined
    this.#awaited = undefined
    if (!loaded || from !== this.topPage) return undefined
    const entry = new PageEntry(this, route, loaded, args, true)
    this.#set([...this.entries, entry])
    return entry.result
  }

  async replace(from: PageEntry, route: string, args: Arguments): Promise<void> {
    if (!from.isOpen) return
    const loaded = await this.#load(route)
    if (!loaded || !from.isOpen) return
    // Whoever goes back from a list does not want to find the same one below, nor what it led to, as they were before.
    const isList = Object.keys(args).length === 0
    const below = this.entries.slice(0, this.entries.indexOf(from)).filter((entry) => entry instanceof PageEntry)
    const same = isList ? below.findLastIndex((entry) => entry.route === route) : -1
    const losesNothing = same >= 0 && !below.slice(same + 1).some((entry) => entry.isGuarded)
    const leaving: readonly Entry[] = [...(losesNothing ? below.slice(same) : []), from]
    const parts = this.entries.filter((entry) => leaving.includes(entry.owner ?? entry))
    this.#exchange(parts, new PageEntry(this, route, loaded, args))
  }

  /** A popup stands right above its page, under any page that has covered it meanwhile. */
  show(popup: PopupEntry): void {
    const above = this.entries.findLastIndex((entry) => entry === popup.owner || entry.owner === popup.owner) + 1
    this.#set([...this.entries.slice(0, above), popup, ...this.entries.slice(above)])
  }

  remove(entry: Entry): void {
    const isAlone = entry instanceof PageEntry && entry === this.entries[0] && entry === this.topPage
    const next = isAlone && this.closesInto(entry)
    if (next) return void this.replace(entry, next, {})
    this.#exchange(this.entries.filter((each) => each === entry || each.owner === entry))
  }

  /** What comes takes the place of what leaves. Whatever has opened above stays there. */
  #exchange(leaving: readonly Entry[], ...coming: Entry[]): void {
    const place = this.entries.indexOf(leaving[0])
    const staying = this.entries.filter((entry) => !leaving.includes(entry))
    this.#set([...staying.slice(0, place), ...coming, ...staying.slice(place)])
    for (const entry of leaving) entry.end()
  }

  #set(entries: readonly Entry[]): void {
    this.entries = entries
    const top = this.topPage
    const pages = entries.filter((entry) => entry instanceof PageEntry)
    for (const page of pages) page.store.cover(page !== top)
    for (const page of pages) page.start()
    this.changed()
  }

  async #load(route: string, triesAgain = false): Promise<Loaded | undefined> {
    this.#setLoading(true)
    try {
      const loaded = await this.options.load(route)
      this.options.onRoute?.(route)
      return loaded
    } catch {
      this.options.onLoadFailure?.()
      if (!triesAgain) return undefined
      await new Promise((resolve) => setTimeout(resolve, 2000))
      return this.#load(route, true)
    } finally {
      this.#setLoading(false)
    }
  }

  #setLoading(isLoading: boolean): void {
    this.isLoading = isLoading
    this.changed()
  }
}

let lastId = 0

abstract class Entry<R = unknown> implements Opened<R> {
  readonly id = ++lastId
  readonly result: Promise<R | undefined>
  abstract readonly owner: PageEntry | undefined
  isOpen = true
  #finish!: (result: R | undefined) => void

  constructor(protected readonly stack: NavigatorStack) {
    this.result = new Promise((finish) => {
      this.#finish = finish
    })
  }

  abstract mayClose(): boolean

  /** Whether closing it leaves the app. */
  get isLast(): boolean {
    return false
  }

  readonly close = (result?: R): void => {
    if (!this.isOpen || this.isLast) return
    this.#finish(result)
    this.stack.remove(this as Entry)
  }

  readonly dismiss = (): void => {
    if (this.mayClose()) this.close()
  }

  /** It has left the stack; whoever waits for its result goes on. */
  end(): void {
    this.isOpen = false
    this.#finish(undefined)
  }
}

export type { Entry }

export class PageEntry extends Entry implements Navigator {
  readonly owner = undefined
  readonly store: PageStore
  #ask: (() => boolean) | undefined
  #asksEveryWay = false
  #isStarted = false

  constructor(
    stack: NavigatorStack,
    readonly route: string,
    { name, page }: Loaded,
    args: Arguments,
    /** It comes to lie above another page, and does not take the place of one. */
    readonly arrives = false,
  ) {
    super(stack)
    this.store = new PageStore(page as Page<unknown>, args, this, name)
  }

  start(): void {
    if (this.#isStarted) return
    this.#isStarted = true
    this.store.start()
  }

  override get isLast(): boolean {
    return this.stack.entries[0] === this && !this.stack.closesInto(this)
  }

  /** How many presses the first screen has to hear before one may leave the app. */
  get stepsBelow(): number {
    if (!this.isLast) return 1
    // The second of two quick presses comes before the app has gone forth again, and would lose what was typed.
    return this.isGuarded ? (this.#asksEveryWay ? 2 : 1) : 0
  }

  get isOnTop(): boolean {
    return this.stack.entries.at(-1) === this
  }

  get isGuarded(): boolean {
    return this.#ask !== undefined
  }

  push(route: string, args: Arguments = {}): Promise<unknown> {
    return this.stack.push(this, route, args)
  }

  replace(route: string, args: Arguments = {}): Promise<void> {
    return this.stack.replace(this, route, args)
  }

  guard(ask: (() => boolean) | undefined, everyWay?: 'every way'): void {
    this.#ask = ask
    this.#asksEveryWay = everyWay !== undefined
    this.stack.followGuard()
  }

  leave(): void {
    if (!this.#asksEveryWay || this.mayClose()) this.close()
  }

  show<R = unknown>(draw: (entry: Opened<R>) => ReactNode, options: PopupOptions = {}): Opened<R> {
    const popup = new PopupEntry<R>(this.stack, this, draw, options)
    if (this.isOpen) this.stack.show(popup as unknown as PopupEntry)
    else popup.end()
    return popup
  }

  mayClose(): boolean {
    return this.#ask?.() ?? true
  }

  override end(): void {
    super.end()
    this.store.close()
  }
}

export class PopupEntry<R = unknown> extends Entry<R> {
  constructor(
    stack: NavigatorStack,
    readonly owner: PageEntry,
    readonly draw: (entry: Opened<R>) => ReactNode,
    private readonly options: PopupOptions,
  ) {
    super(stack)
  }

  mayClose(): boolean {
    return this.options.mayClose?.() ?? true
  }
}
