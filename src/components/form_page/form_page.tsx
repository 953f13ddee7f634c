import { type ReactNode, useMemo } from 'react'
import { showAnswer, tellSuccess } from '../../common/answers'
import { type OpenedWith, readArguments } from '../../common/opened_with'
import { askOnceTyped } from '../../common/pressed_twice'
import { showToastMessage } from '../../common/toast'
import { actions, actionType, Lifecycle } from '../../framework/action'
import { type Context, effectOf, type Page, page, reducerOf, type ViewProps } from '../../framework/component'
import type { Arguments, PlainRoute } from '../../framework/navigator'
import { turnOf } from '../../framework/once'
import { hasSameFields } from '../../framework/page_store'
import { useBusy } from '../../framework/view'
import { useWatch } from '../../framework/watchable'
import type { JsonMap } from '../../model/record'
import { Refusal } from '../../model/refusal'
import { type SaleGlobalState, SaleGlobalStore } from '../../saleGlobal_store/store'
import { changesUnderWay, lateAnswer } from '../../service/request'
import { Button } from '../../toolkit/controls/button'
import { Form } from '../../toolkit/form/form'
import { FormKey } from '../../toolkit/form/form_key'
import { buildScaffoldPage } from '../common_detail_edit/page_frame'
import { busyWhile } from '../loading_page/busy_while'
import type { TitleBarProps } from '../top_common_tabbar/title_bar'
import { Loader } from '../waiting_panel/loader'
import { WaitingPanel } from '../waiting_panel/waiting_panel'
import styles from './form_page.module.css'
import { type Outcome, Sending, soon, type Traces } from './sending'

/** What the form holds and knows, as it stood at the tap. */
export interface Filled<L> extends OpenedWith {
  readonly values: JsonMap
  readonly loaded: L
  /** The names of the changed fields, the one changed last at the end. */
  readonly edited: readonly string[]
  /** What is chosen on other screens. All forms share it: while this one still waits to save, the next may be open. */
  readonly chosen: SaleGlobalState
  /** Takes newer things in place of the loaded ones; what was typed stays. */
  readonly change: (loaded: L) => void
  /** Puts a value into a field. */
  readonly set: (name: string, value: unknown) => void
  /** Sends what must not be stored twice, unless it has arrived already. `values` is all that tells it from another. */
  readonly once: (values: JsonMap, send: () => Promise<Outcome>) => Promise<Outcome>
}

type Complaint<L> = (values: JsonMap, form: Filled<L>) => string | undefined

/** `S` is what the state holds beside the form, such as the list of a chooser. */
interface FormSettings<L, S = object> extends Pick<Page<State<L> & S>, 'slots'> {
  readonly title: string | ((opened: OpenedWith) => string)
  /** The way out. */
  readonly icon?: TitleBarProps['icon']
  /** The words on the button. */
  readonly button?: string
  /** The same while the form saves, if they change. */
  readonly busy?: string
  /** Opened without it, the form shows its frame alone. */
  readonly needs?: 'id' | 'detail'
  readonly initState?: (args: Arguments) => S
  /** Runs before the first picture: empties the store of what the form lets its user choose. */
  readonly init?: () => void
  /** Fetches all that the form cannot do without. Left out: the form works with what it was opened with. */
  readonly load?: (context: Context, opened: OpenedWith) => Promise<L | Refusal | undefined>
  /** By field name, what the fields start from. */
  readonly initial?: (loaded: L) => JsonMap
  /**
   * `value` gives what a field holds, from the first picture on: others may depend on it. `submit` does what the button
   * does.
   */
  readonly fields: (loaded: L, value: (name: string) => unknown, submit: () => void) => ReactNode
  /** Complains before or after the fields have been checked. */
  readonly before?: Complaint<L>
  readonly after?: Complaint<L>
  /** An unchanged form closes and sends nothing. */
  readonly untouched?: 'close'
  /** `false` leaves it to the button to show that the form is at work. */
  readonly overlay?: false
  /** Where what the form stores is found again, for `once`. One that changes a record has none. */
  readonly traces?: Traces | ((opened: OpenedWith) => Traces | undefined)
  /**
   * Shared by all forms for something that a record has one of at most. What the first of them stores is no new record
   * beside others then: an older one that comes later would take the place of a newer.
   */
  readonly only?: Changes
  readonly save: (context: Context, values: JsonMap, form: Filled<L>) => Promise<Outcome>
  /** Runs after a save. The form has closed, unless it holds something newer. */
  readonly saved?: (answer: JsonMap, context: Context) => void
  /** The screen that takes the form's place after a save. Left out: the form closes with true. */
  readonly next?: PlainRoute
}

interface State<L> {
  readonly opened: OpenedWith
  readonly loaded: L | undefined
  readonly loader: Loader
  readonly formKey: FormKey
  readonly sending: Sending | undefined
}

type Content = Pick<Filled<unknown>, 'id' | 'values' | 'chosen'>

const isSame = (one: Content, other: Content) => one.chosen === other.chosen && hasSameFields(one.values, other.values)

interface Change {
  readonly form: Content
  readonly context: Context
  /** Ends when nothing of it can arrive any more, with the answer if that came late. */
  readonly end: Promise<JsonMap | undefined>
}

/** The newest change of each record that may still arrive. One that is new beside others is known by its form. */
type Changes = Map<number | Sending, Change>

/** A page with one form: it waits for what it needs, checks, saves once at a time and keeps what was typed. */
export function formPage<L = OpenedWith, S extends object = object>(name: string, settings: FormSettings<L, S>) {
  const { title, icon, button = '提交', busy = button, needs, init, load, initial, fields, untouched } = settings
  const act = actions(name, {
    load: actionType(),
    change: actionType<{ readonly loaded: L }>(),
    submit: actionType(),
  })

  const underWay: Changes = settings.only ?? new Map()

  const isMissing = ({ id, detail }: OpenedWith) =>
    (needs === 'id' && id === 0) || (needs === 'detail' && Object.keys(detail).length === 0)

  function fetch(context: Context<State<L>>) {
    const { opened, loaded, loader, sending } = context.state
    if (!load || loaded !== undefined || loader.refusal || isMissing(opened)) return
    return loader.run(async () => {
      // Else the form would show the record as it was, and put it back. What is new has nothing to do with others.
      const isNew = sending && opened.id === 0
      const changes = [...underWay.values()].filter(({ form, context }) => form.id === opened.id && !context.isPast)
      if (!isNew) await soon(Promise.all(changes.map(({ end }) => end)))
      const found = await load(context, opened)
      if (found !== undefined && !(found instanceof Refusal)) void context.dispatch(act.change({ loaded: found }))
      return found
    })
  }

  function filled(context: Context<State<L>>): Filled<L> {
    const { opened, loaded, formKey, sending } = context.state
    return {
      ...opened,
      values: formKey.values,
      loaded: loaded!,
      edited: formKey.edited,
      chosen: SaleGlobalStore.saleStore.state,
      change: (loaded) => void context.dispatch(act.change({ loaded })),
      set: (name, value) => formKey.set(name, value),
      once: (values, send) => sending!.store(context, values, send),
    }
  }

  function submit(context: Context<State<L>>) {
    const { formKey } = context.state
    const form = filled(context)
    const early = settings.before?.(form.values, form)
    if (early) return showToastMessage(early)
    if (!formKey.validate()) return
    if (untouched === 'close' && form.edited.length === 0) return context.navigator.close()
    const late = settings.after?.(form.values, form)
    if (late) return showToastMessage(late)
    return save(context, form)
  }

  async function save(context: Context<State<L>>, form: Filled<L>) {
    const failed = lateAnswer(context)
    const record = (!settings.only && context.state.sending) || form.id
    const last = underWay.get(record)
    const earlier = last?.context.isPast ? undefined : last
    // What was sent before must not arrive after this, nor this go out after something newer: either would undo the other.
    const saving = Promise.resolve(earlier?.end).then((late) => {
      if (underWay.get(record) !== change) return undefined
      // Another form may have shown what a colleague has made of it since.
      const isDone = earlier?.context === context && late?.status === 'success' && isSame(earlier.form, form)
      return isDone ? late : settings.save(context, form.values, form)
    })
    const end = saving.then(() => lateAnswer(context)).catch(() => undefined)
    const change: Change = { form, context, end }
    underWay.set(record, change)
    changesUnderWay.add(change)
    void end.then(() => {
      changesUnderWay.delete(change)
      if (underWay.get(record) === change) underWay.delete(record)
    })
    const answer = await (earlier || settings.overlay !== false ? busyWhile(context, saving) : saving)
    if (lateAnswer(context) !== failed) void endLate(context, change)
    if (typeof answer === 'string') return showToastMessage(answer)
    if (answer?.status !== 'success') return showAnswer(answer)
    // "请重试！" may still stand there, or the form is out of sight.
    if (failed || !context.isOpen) tellSuccess(answer)
    return finish(context, answer)
  }

  /** Who was told that no answer came sees the save end after all, unless another try is about to tell. */
  async function endLate(context: Context<State<L>>, { form, end }: Change) {
    const answer = await end
    if (answer?.status !== 'success' || turnOf(context, act.submit).isBusy) return
    tellSuccess(answer)
    if (context.isShown && isSame(form, filled(context))) return finish(context, answer)
    settings.saved?.(answer, context)
  }

  async function finish(context: Context, answer: JsonMap) {
    if (!settings.next) context.navigator.close(true)
    settings.saved?.(answer, context)
    if (settings.next) await context.navigator.replace(settings.next)
  }

  return page<State<L> & S>({
    initState: (args) => {
      const opened = readArguments(args)
      const loaded = load || isMissing(opened) ? undefined : (opened as L)
      const own = settings.initState?.(args) as S
      const traces = typeof settings.traces === 'function' ? settings.traces(opened) : settings.traces
      const sending = traces && new Sending(traces, opened)
      return { ...own, opened, loaded, loader: new Loader(), formKey: new FormKey(), sending }
    },
    slots: settings.slots,
    buildReducer: reducerOf<State<L>>((on) => on(act.change, (_, change) => change)),
    buildEffect: effectOf((on, once) => {
      on(Lifecycle.init, (context) => {
        init?.()
        askOnceTyped(context, act.submit)
        if (!isMissing(context.state.opened)) context.state.sending?.begin(context)
      })
      on(Lifecycle.changedDependencies, fetch)
      on(Lifecycle.uncovered, fetch)
      on(act.load, fetch)
      once(act.submit, submit)
    }),
    buildView: function FormView({ state, dispatch, context }: ViewProps<State<L>>) {
      const { opened, loaded, loader, formKey } = state
      const start = useMemo(() => (loaded !== undefined && initial?.(loaded)) || {}, [loaded])
      const form = useWatch(formKey)
      const isBusy = useBusy(act.submit)
      const value = (name: string) => (form.field(name) ?? { value: start[name] }).value
      const press = () => void dispatch(act.submit())

      const child =
        loaded !== undefined ? (
          <Form formKey={formKey} initial={start} className={styles.form}>
            <div inert={isBusy}>{fields(loaded, value, press)}</div>
            <Button onClick={press} busy={isBusy && busy} shape="rounded">
              {button}
            </Button>
          </Form>
        ) : (
          !isMissing(opened) && <WaitingPanel loader={loader} onRetry={() => dispatch(act.load())} />
        )
      return buildScaffoldPage({ context, title: typeof title === 'string' ? title : title(opened), icon, child })
    },
  })
}
