import {
  type ComponentType,
  createContext,
  memo,
  Component as ReactComponent,
  type ReactNode,
  use,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react'
import type { AnyActionType } from './action'
import type { AnySlot, Component, Context } from './component'
import { monitor } from './monitor'
import type { Navigator } from './navigator'
import { turnOf } from './once'
import { hasSameFields, type PageStore, Scope } from './page_store'
import { useWatch } from './watchable'

const Surrounding = createContext<Scope | null>(null)

/** Another value each time that what stands here is seen, null until then. */
const Showing = createContext<unknown>(undefined)

export interface FailureProps {
  readonly context: Context
  readonly onRetry: () => void
}

interface PageProps {
  readonly store: PageStore
  /** Stands in for a page that cannot be drawn. */
  readonly failure?: ComponentType<FailureProps>
}

export const PageView = memo(({ store, failure }: PageProps) => <ScopeView scope={store.root} failure={failure} />)

interface PartProps {
  readonly store: PageStore
  readonly onFailure: () => void
  readonly children: ReactNode
}

/** What a page shows outside its own view, such as a dialog. */
export const PagePart = ({ store, onFailure, children }: PartProps) => (
  <Surrounding value={store.root}>
    <Fallible name={store.name} onFailure={onFailure}>
      {children}
    </Fallible>
  </Surrounding>
)

/** The component that a control stands in, for the requests that it sends. */
export const useSurrounding = (): Context => use(Surrounding)!

/** The way from the screen that a control stands on to its dialogs and sheets. */
export const useNavigator = (): Navigator => useSurrounding().navigator

/** Whether the surrounding component is at work on an action that it does once at a time. */
export const useBusy = (type: AnyActionType): boolean => useWatch(turnOf(useSurrounding(), type)).isBusy

interface KeptProps {
  readonly isSeen: boolean
  readonly children: ReactNode
}

/** For what is kept while it is out of sight, such as a tab: its components hear when it is seen again, no news before. */
export function Kept({ isSeen, children }: KeptProps) {
  const around = use(Showing)
  const showing = useMemo(() => (isSeen && around !== null ? {} : null), [isSeen, around])
  return <Showing value={showing}>{children}</Showing>
}

/** The component that the surrounding one holds in one of its slots. */
export const Slot = memo(({ of: slot }: { of: AnySlot }) => {
  const parent = use(Surrounding)!
  const scope = useMemo(() => parent.child(slot), [parent, slot])
  const showing = use(Showing)
  const shown = useRef(showing)
  useLayoutEffect(() => {
    scope.store.mount(scope)
    return () => scope.store.unmount(scope)
  }, [scope])
  useLayoutEffect(() => {
    scope.isHidden = showing === null
    if (shown.current !== showing && !scope.isHidden) scope.store.show(scope)
    shown.current = showing
  }, [scope, showing])
  return useMemo(() => <ScopeView scope={scope} />, [scope])
})

interface RowProps<S> {
  readonly component: Component<S>
  readonly state: S
}

/** A list item. It draws again only when a field of its own state has changed. */
export const Row = memo(
  ({ component, state }: RowProps<unknown>) => {
    const parent = use(Surrounding)!
    const [held] = useState(() => ({ state }))
    held.state = state
    const scope = useMemo(() => new Scope(parent.store, component, () => held.state), [parent, component, held])
    return <ScopeView scope={scope} />
  },
  (one, other) => one.component === other.component && hasSameFields(one.state, other.state),
) as unknown as <S>(props: RowProps<S>) => ReactNode

/** The newest state of a page or component, for a dialog or sheet that shows some of it. */
export function useStateOf<S>(context: Context<S>): S {
  const { store } = context as Scope<S>
  return useSyncExternalStore(store.watch, () => context.state)
}

interface ScopeProps<S> extends Pick<PageProps, 'failure'> {
  readonly scope: Scope<S>
}

function ScopeView<S>({ scope, failure: Failure }: ScopeProps<S>) {
  const state = useStateOf(scope)
  const View = scope.component.buildView
  return (
    <Surrounding value={scope as Scope}>
      <Fallible
        state={state}
        name={scope.store.name}
        substitute={Failure && ((onRetry) => <Failure context={scope} onRetry={onRetry} />)}
      >
        <View state={state} dispatch={scope.dispatch} context={scope} />
      </Fallible>
    </Surrounding>
  )
}

interface FallibleProps {
  readonly name: string
  readonly state?: unknown
  readonly onFailure?: () => void
  readonly substitute?: (onRetry: () => void) => ReactNode
  readonly children: ReactNode
}

/** Shows nothing, or a substitute, where a view fails, and tries again once the state has changed. */
class Fallible extends ReactComponent<FallibleProps> {
  override state = { hasFailed: false }

  static getDerivedStateFromError = () => ({ hasFailed: true })

  override componentDidCatch(error: unknown) {
    monitor.failed(this.props.name, error)
    this.props.onFailure?.()
  }

  override componentDidUpdate(previous: FallibleProps) {
    if (this.state.hasFailed && previous.state !== this.props.state) this.retry()
  }

  readonly retry = () => this.setState({ hasFailed: false })

  override render() {
    const { substitute, children } = this.props
    return this.state.hasFailed ? substitute?.(this.retry) : children
  }
}
