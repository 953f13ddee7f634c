import { type AnyAction, type AnyActionType, Lifecycle } from './action'
import type { AnySlot, Component, Context, Page, Slot } from './component'
import { monitor } from './monitor'
import type { Arguments, Navigator } from './navigator'
import { Watchable } from './watchable'

const openPages = new Set<PageStore>()

/** Counts how often everything started anew: no page outlives that. */
let era = 0
export const beginEra = (): void => void era++

/** Hands an action to the effects of every open page, covered ones too. */
export function broadcast(action: AnyAction): void {
  for (const store of [...openPages]) store.receive(action)
}

/** One opened page: its state and the effects at work on it. It needs no view to run. */
export class PageStore<S = unknown> extends Watchable {
  readonly root: Scope<S>
  isOpen = true
  readonly #era = era
  #state: S
  #isCovered = false
  #news: ReturnType<typeof setTimeout> | undefined
  readonly #scopes = new Set<Scope>()

  constructor(
    readonly page: Page<S>,
    args: Arguments,
    readonly navigator: Navigator,
    readonly name = '',
  ) {
    super()
    this.#state = page.initState(args)
    this.root = new Scope<S>(this as PageStore, page, () => this.#state)
  }

  /** Called once, when the page has its place among the open ones and before its first picture. */
  start(): void {
    openPages.add(this as PageStore)
    this.mount(this.root as Scope)
  }

  /** Lets a component take part; it hears that it has been created and that it is about to show. */
  mount(scope: Scope): void {
    this.#scopes.add(scope)
    this.#tell(scope, Lifecycle.init)
    this.show(scope)
  }

  /** Also called when a tab shows again that was kept meanwhile. */
  show(scope: Scope): void {
    this.#tell(scope, Lifecycle.changedDependencies)
  }

  unmount(scope: Scope): void {
    if (this.#scopes.delete(scope)) this.#tell(scope, Lifecycle.dispose)
  }

  close(): void {
    if (!this.isOpen) return
    this.isOpen = false
    openPages.delete(this as PageStore)
    for (const scope of [...this.#scopes]) this.unmount(scope)
  }

  get isShown(): boolean {
    return this.isOpen && !this.#isCovered
  }

  get isPast(): boolean {
    return this.#era !== era
  }

  /** While another screen covers the page, its views hear nothing. */
  cover(isCovered: boolean): void {
    if (isCovered === this.#isCovered) return
    this.#isCovered = isCovered
    if (isCovered) return
    this.changed()
    this.showAgain()
  }

  /** There may be something new to see. Whatever has brought that about ends first, and may close the page. */
  showAgain(): void {
    clearTimeout(this.#news)
    this.#news = setTimeout(() => {
      if (!this.isShown) return
      for (const scope of [...this.#scopes]) if (!scope.isHidden) this.#tell(scope, Lifecycle.uncovered)
    })
  }

  /** First the sender's own effect, else every other one on the page, else the reducers. */
  async dispatch(sender: Scope, action: AnyAction): Promise<void> {
    if (!this.isOpen) return
    if (import.meta.env?.DEV) monitor.acted(this.name, action.type.label)
    const takers = sender.answers(action.type)
      ? [sender]
      : [...this.#scopes].filter((scope) => scope.answers(action.type))
    if (takers.length > 0) await Promise.all(takers.map((scope) => scope.run(action)))
    else this.#change(reduce(this.page, this.#state, action))
  }

  receive(action: AnyAction): void {
    for (const scope of [...this.#scopes]) void scope.run(action)
  }

  #tell(scope: Scope, event: () => AnyAction): void {
    const action = event()
    if (scope === this.root) monitor.acted(this.name, action.type.label)
    void scope.run(action)
  }

  #change(state: S): void {
    if (state === this.#state) return
    this.#state = state
    if (!this.#isCovered) this.changed()
  }
}

/** One component at work on a page: the context that its effects and views get. */
export class Scope<S = unknown> implements Context<S> {
  /** Kept in a tab that does not show. It hears of news when it shows again. */
  isHidden = false

  constructor(
    readonly store: PageStore,
    readonly component: Component<S>,
    private readonly read: () => S,
  ) {}

  get state(): S {
    return this.read()
  }

  get isOpen(): boolean {
    return this.store.isOpen
  }

  get isShown(): boolean {
    return this.store.isShown
  }

  get isPast(): boolean {
    return this.store.isPast
  }

  get navigator(): Navigator {
    return this.store.navigator
  }

  readonly dispatch = (action: AnyAction): Promise<void> => this.store.dispatch(this as Scope, action)

  readonly broadcast = broadcast

  answers(type: AnyActionType): boolean {
    return this.component.buildEffect?.has(type) ?? false
  }

  /** Runs the component's effect for the action, if it has one. A failure ends here. */
  async run(action: AnyAction): Promise<void> {
    try {
      await this.component.buildEffect?.get(action.type)?.(this, action.payload as never)
    } catch (error) {
      monitor.failed(action.type.label, error)
    }
  }

  /** A component in one of this component's slots. Its state stays the same object until a field changes. */
  child(place: AnySlot): Scope {
    const slot = Object.values(this.component.slots ?? {}).find((each) => each === place)
    if (!slot) throw new Error('The component does not list this slot')
    let parent: S | undefined
    let state: unknown
    return new Scope(this.store, slot.component, () => {
      if (parent === this.state) return state
      parent = this.state
      const next = slot.get(parent)
      if (!hasSameFields(state, next)) state = next
      return state
    })
  }
}

function reduce<S>(component: Component<S>, state: S, action: AnyAction): S {
  let next = component.buildReducer?.(state, action) ?? state
  for (const slot of Object.values(component.slots ?? {}) as Slot<S>[]) {
    if (!slot.set) continue
    const child = slot.get(next)
    const changed = reduce(slot.component, child, action)
    if (changed !== child) next = { ...next, ...slot.set(next, changed) }
  }
  return next
}

/** Compares two records field by field, each by identity. */
export function hasSameFields(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true
  if (typeof one !== 'object' || typeof other !== 'object' || !one || !other) return false
  const keys = Object.keys(one)
  return (
    keys.length === Object.keys(other).length &&
    keys.every((key) => Object.is((one as Record<string, unknown>)[key], (other as Record<string, unknown>)[key]))
  )
}
