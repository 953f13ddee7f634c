import type { OpenedWith } from '../../common/opened_with'
import type { Context } from '../../framework/component'
import { idOf } from '../../model/paged'
import type { PagedAnswer } from '../../model/pagination'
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
  /** How many records `list` then gives for what was sent; one unless given. */
  count?(sent: JsonMap): number
  /** Puts what the form holds now into the record. Left out: the form can't change what is stored. */
  change?(context: Context, record: R, values: JsonMap): Promise<Outcome>
  /** Said in that case, when the form holds something else by now. The next tap then stores another. */
  readonly stored?: string
}

interface Sent {
  readonly values: JsonMap
  /** The records that were there before; nothing when they could not be read. */
  readonly before?: readonly unknown[]
  /** Ends when it can no longer arrive. */
  readonly end: Promise<JsonMap | undefined>
}

/** What became of it. */
interface Fate {
  /** "perhaps" when the record may as well be an earlier one just like it. */
  readonly hasArrived: boolean | 'perhaps'
  readonly record?: unknown
}

/** Waits for something that helps a save, and goes on without it after 3 s: nobody waits longer where no answer comes. */
export const soon = <T>(help: Promise<T> | undefined): Promise<T | undefined> =>
  Promise.race([help, new Promise<undefined>((end) => setTimeout(end, 3000))])

/**
 * Stores what must not be stored twice. What went out and was not answered may have arrived all the same: before the form
 * sends again, it looks for the record, among those that were not there before. It lives as long as the form is open,
 * whatever the form loads anew.
 */
export class Sending {
  #before?: Promise<readonly unknown[] | undefined>
  #sent?: Sent
  /** What has arrived and takes over whatever the form holds from now on. */
  #stored?: unknown

  constructor(
    private readonly traces: Traces,
    private readonly form: OpenedWith,
  ) {}

  /** Notes which records there are. The form does not wait for it. */
  begin(context: Context): void {
    this.#before = this.traces.list(context, this.form)?.then(({ lists }) => lists)
  }

  async store(context: Context, values: JsonMap, send: () => Promise<Outcome>): Promise<Outcome> {
    const { list, change, stored } = this.traces
    if (this.#sent) {
      const late = await this.#sent.end
      const isSame = JSON.stringify(this.#sent.values) === JSON.stringify(values)
      if (late?.status === 'success' && isSame) return late
      const fate = await this.#look(context, this.#sent)
      if (fate?.hasArrived === true && isSame) return arrived
      if (!fate || (fate.hasArrived === true && change && !fate.record)) return '请重试！' // Nobody tells.
      this.#sent = undefined
      if (fate.hasArrived === true && change) this.#stored = fate.record
      else if (fate.hasArrived) {
        this.begin(context)
        return fate.hasArrived === true ? stored : '上次提交可能已成功，请核对后再提交'
      }
    }
    if (this.#stored) return change?.(context, this.#stored, values)

    const read = async () => (await this.#before) ?? (await list(context, this.form, values))?.lists
    const before = await soon(read())
    const outcome = await send()
    const end = outcome === undefined ? lateAnswer(context) : undefined
    if (end) this.#sent = { values, before, end }
    return outcome
  }

  /** Gives nothing when nobody tells. */
  async #look(context: Context, { values, before, end }: Sent): Promise<Fate | undefined> {
    const answer = await end
    if (answer && answer.status !== 'success') return { hasArrived: false }
    const { lists: now, isRefused } = (await this.traces.list(context, this.form, values)) ?? {}
    // Who may not see the list would never save again.
    if (!now) return isRefused ? { hasArrived: 'perhaps' } : answer && { hasArrived: true }
    const isSent = (record: unknown) => this.traces.isSent(record, values)
    // Newer records have greater identifiers. Those without any are counted.
    const newest = Math.max(0, ...(before ?? []).map(numberOf))
    const isNew = (record: unknown) => numberOf(record) === 0 || numberOf(record) > newest
    const known = (before ?? []).filter((record) => numberOf(record) === 0 && isSent(record)).length
    const found = now.filter((record) => isNew(record) && isSent(record))
    const count = this.traces.count?.(values) ?? 1
    if (found.length - known < count) {
      // What arrived for certain, and is to be changed, was changed or deleted by others since.
      return { hasArrived: answer !== undefined && (this.traces.change ? 'perhaps' : true) }
    }
    return { hasArrived: before || answer ? true : 'perhaps', record: found[0] }
  }
}

const arrived = { status: 'success', message: '提交成功' }

const numberOf = (record: unknown): number => Number(idOf(record)) || 0
