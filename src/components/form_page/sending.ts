import type { OpenedWith } from '../../common/opened_with'
import type { Context } from '../../framework/component'
import type { PagedAnswer } from '../../model/paged'
import type { JsonMap } from '../../model/record'
import { lateAnswer } from '../../service/request'

/** What the server said of a save, other words to tell, or nothing when the user has heard already. */
export type Outcome = JsonMap | string | undefined

/** How a form finds again what it has sent. */
export interface Traces<R = unknown> {
  /**
   * The newest records of the kind. While the form opens nothing has been `sent`: then it may give those of a wider list,
   * or nothing where only the form's values tell which list it is.
   */
  list(context: Context, form: OpenedWith, sent?: JsonMap): Promise<PagedAnswer<R>> | undefined
  isSent(record: R, sent: JsonMap): boolean
  /** Puts what the form holds now into the record. Left out: the form can't change what is stored. */
  change?(context: Context, record: R, values: JsonMap): Promise<Outcome>
  /** Said in that case, when the form holds something else by now. The next tap then stores another. */
  readonly stored?: string
}

interface Sent {
  readonly values: JsonMap
  /** The records that were there before. */
  readonly before: readonly unknown[]
  /** Ends when it can no longer arrive. */
  readonly end: Promise<JsonMap | undefined>
}

/** What has arrived, if it can be told apart from others. */
interface Arrival {
  readonly record?: unknown
}

/**
 * Stores what must not be stored twice. What went out and was not answered may have arrived all the same: before the form
 * sends again, it waits for the end of that and looks for the record, among those that were not there before. It lives as
 * long as the form is open, whatever the form loads anew.
 */
export class Sending {
  #before?: Promise<readonly unknown[] | undefined>
  #sent?: Sent
  #arrival?: Arrival

  constructor(
    private readonly traces: Traces,
    private readonly form: OpenedWith,
  ) {}

  /** Notes which records there are. The form does not wait for it. */
  begin(context: Context): void {
    this.#before = this.traces.list(context, this.form)?.then(({ lists }) => lists)
  }

  /** `wait` shows that the form is at work, though nothing new has gone out yet. */
  async store(
    context: Context,
    values: JsonMap,
    send: () => Promise<Outcome>,
    wait: <T>(work: Promise<T>) => Promise<T>,
  ): Promise<Outcome> {
    const { list, change, stored } = this.traces
    if (this.#sent) {
      const arrival = await wait(this.#look(context, this.#sent))
      const isChanged = JSON.stringify(this.#sent.values) !== JSON.stringify(values)
      if (arrival && !isChanged) return { status: 'success' }
      if (!arrival && arrival !== false) return '请重试！' // Nobody tells.
      if (arrival && change && !arrival.record) return '请重试！'
      this.#sent = undefined
      if (arrival && !change) {
        this.begin(context)
        return stored
      }
      if (arrival) this.#arrival = arrival
    }
    if (this.#arrival) return change?.(context, this.#arrival.record, values)

    const before = (await this.#before) ?? (await list(context, this.form, values))?.lists ?? []
    const outcome = await send()
    const end = outcome === undefined ? lateAnswer(context) : undefined
    if (end) this.#sent = { values, before, end }
    return outcome
  }

  /** False when nothing has arrived, nothing when nobody tells. */
  async #look(context: Context, { values, before, end }: Sent): Promise<Arrival | false | undefined> {
    const answer = await end
    if (answer && answer.status !== 'success') return false
    const arrival = answer && {}
    const now = (await this.traces.list(context, this.form, values))?.lists
    if (!now) return arrival
    const isSent = (record: unknown) => this.traces.isSent(record, values)
    // Newer records have greater identifiers. Those without any are counted.
    const newest = Math.max(0, ...before.map(numberOf))
    const isNew = (record: unknown) => numberOf(record) === 0 || numberOf(record) > newest
    const known = before.filter((record) => numberOf(record) === 0 && isSent(record)).length
    const found = now.filter((record) => isNew(record) && isSent(record))
    return found.length > known ? { record: found[0] } : (arrival ?? false)
  }
}

const numberOf = (record: unknown): number => Number((record as { readonly id?: unknown }).id) || 0
