import type { ComponentProps, ReactNode } from 'react'
import { readArguments } from '../../common/opened_with'
import { Reading } from '../../common/reading'
import { actions, actionType, Lifecycle } from '../../framework/action'
import {
  type Context,
  effectOf,
  joinEffects,
  type Page,
  page,
  reducerOf,
  type ViewProps,
} from '../../framework/component'
import type { Arguments } from '../../framework/navigator'
import { useWatch } from '../../framework/watchable'
import { Refusal } from '../../model/refusal'
import { PageController } from '../../toolkit/pager/page_controller'
import { PinnedTabs } from '../../toolkit/tabs/pinned_tabs'
import { PageFrame } from '../common_detail_edit/page_frame'
import { Loader } from '../waiting_panel/loader'
import { WaitingPanel } from '../waiting_panel/waiting_panel'
import styles from './record_page.module.css'

export interface RecordState<T> {
  readonly args: Arguments
  /** 0 when the screen was opened without one: then there is nothing to ask for. */
  readonly id: number
  readonly record: T | undefined
  readonly loader: Loader
  readonly reading: Reading
  readonly tabs: PageController
}

type Draw<T, S> = (record: T, props: ViewProps<S>) => ReactNode

/** `S` is what the state holds beside the record, such as the lists in its tabs. */
interface Options<T, S, State = RecordState<T> & S>
  extends Partial<Pick<Page<State>, 'slots' | 'buildReducer' | 'buildEffect'>>,
    Pick<ComponentProps<typeof PinnedTabs>, 'isFloating' | 'isRebuilt'> {
  readonly initState?: (args: Arguments) => S
  readonly load: (context: Context, id: number) => Promise<T | Refusal | undefined>
  /** There is only one such record: the screen is opened without an identifier. */
  readonly isOnly?: boolean
  readonly onLoaded?: (context: Context<State>, record: T) => unknown
  readonly title: string | ((state: State) => string)
  readonly icon?: 'back' | 'close'
  /** The button before the title makes the opener load anew. */
  readonly handsBack?: boolean
  /** The record itself, or the header above its tabs. */
  readonly view: Draw<T, State>
  /** Drawn until the record comes; left out, a spinner turns. */
  readonly empty?: T
  /** Each by its title. */
  readonly tabs?: (args: Arguments) => Readonly<Record<string, Draw<T, State>>>
  /** Always in sight once the record is there. */
  readonly bottom?: Draw<T, State>
}

/** A page that shows one record. After a change it comes anew by itself; what is shown stays until then. */
export function recordPage<T, S extends object = object>(name: string, options: Options<T, S>) {
  type State = RecordState<T> & S
  const act = actions(name, {
    load: actionType(),
    change: actionType<{ readonly record: T | undefined }>(),
  })

  function load(context: Context<State>) {
    const { id, loader, reading } = context.state
    if (!reading.isOutdated || (id === 0 && !options.isOnly)) return
    return loader.run(async () => {
      const found = await reading.read(() => options.load(context, id))
      if (found === undefined) return
      const record = found instanceof Refusal ? undefined : found
      void context.dispatch(act.change({ record }))
      if (record !== undefined) void options.onLoaded?.(context, record)
      return found
    })
  }

  const reduce = reducerOf<RecordState<T>>((on) => on(act.change, (_, change) => change))
  const effects = effectOf<State>((on) => {
    on(Lifecycle.changedDependencies, load)
    on(Lifecycle.uncovered, load)
    on(act.load, load)
  })

  return page<State>({
    initState: (args) => ({
      ...(options.initState?.(args) as S),
      args,
      id: readArguments(args).id,
      record: undefined,
      loader: new Loader(),
      reading: new Reading(),
      tabs: new PageController(),
    }),
    slots: options.slots,
    buildReducer: (state, action) => {
      const next = reduce(state, action)
      return options.buildReducer?.(next, action) ?? next
    },
    buildEffect: joinEffects(effects, options.buildEffect ?? new Map()),
    buildView: (props) => <RecordView options={options} props={props} onRetry={() => props.dispatch(act.load())} />,
  })
}

interface Props<T, S> {
  readonly options: Options<T, S>
  readonly props: ViewProps<RecordState<T> & S>
  readonly onRetry: () => void
}

function RecordView<T, S>({ options, props, onRetry }: Props<T, S>) {
  const { title, icon = 'close', handsBack, empty, isOnly, bottom } = options
  const { state, context } = props
  const { id, record, loader } = state
  const { isBusy } = useWatch(loader)
  const shown = record ?? (isBusy ? empty : undefined)

  function body() {
    if (shown !== undefined) return <Content {...options} record={shown} props={props} />
    return (id > 0 || isOnly) && <WaitingPanel loader={loader} onRetry={onRetry} />
  }

  return (
    <PageFrame
      context={context}
      title={typeof title === 'string' ? title : title(state)}
      icon={icon}
      onPressed={handsBack ? () => context.navigator.close(true) : undefined}
      hasSheet
      bottom={record !== undefined && bottom?.(record, props)}
    >
      {body()}
    </PageFrame>
  )
}

interface ContentProps<T, S> extends Pick<Options<T, S>, 'view' | 'tabs' | 'isFloating' | 'isRebuilt'> {
  readonly record: T
  readonly props: ViewProps<RecordState<T> & S>
}

function Content<T, S>({ view, tabs, record, props, ...look }: ContentProps<T, S>) {
  if (!tabs) return <div className={styles.rows}>{view(record, props)}</div>
  const { state } = props
  const drawings = tabs(state.args)
  const titles = Object.keys(drawings)
  return (
    <PinnedTabs {...look} controller={state.tabs} titles={titles} header={view(record, props)}>
      {(tab) => drawings[titles[tab]](record, props)}
    </PinnedTabs>
  )
}
