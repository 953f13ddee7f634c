export interface Behaviour {
  /** Waits for this before anything else. */
  readonly until?: Promise<unknown>
  /** Answers with status "error" and this message. */
  readonly refuse?: string
  /** Answers with this HTTP status. */
  readonly status?: number
  /** Answers with this text in place of JSON. */
  readonly raw?: string
  /** Cuts the connection without an answer. */
  readonly breakOff?: boolean
  /** Does what was asked, but something on the way answers in place of the server that it took too long. */
  readonly loseAnswer?: boolean
  /** How many requests meet this behaviour; without it all do, until it is calmed. */
  readonly times?: number
}

/** Makes chosen paths slow, refused, failed, broken off or unreadable. */
export class Faults {
  readonly #behaviours = new Map<string, { behaviour: Behaviour; left: number }>()

  /** `path` also stands for the paths below it; "*" for all. */
  behave(path: string, behaviour: Behaviour) {
    this.#behaviours.set(path, { behaviour, left: behaviour.times ?? Number.POSITIVE_INFINITY })
  }

  /** Keeps the answers at a path back until the function is called that this gives. */
  hold(path: string, behaviour: Behaviour = {}): () => void {
    let letGo = () => {}
    const until = new Promise<void>((resolve) => {
      letGo = resolve
    })
    this.behave(path, { ...behaviour, until })
    return letGo
  }

  calm() {
    this.#behaviours.clear()
  }

  /** What stands in for the true answer, if anything does. */
  async meet(path: string): Promise<'break off' | { status: number; body: string; isDone?: boolean } | undefined> {
    const found = [...this.#behaviours].find(([one]) => one === '*' || `${path}/`.startsWith(`${one}/`))
    if (!found) return undefined
    const [key, met] = found
    met.left -= 1
    if (met.left <= 0) this.#behaviours.delete(key)

    const { until, refuse, status = 200, raw, breakOff, loseAnswer } = met.behaviour
    await until
    if (breakOff) return 'break off'
    if (loseAnswer) return { status: 504, body: '', isDone: true }
    if (raw !== undefined) return { status, body: raw }
    if (refuse !== undefined) return { status, body: JSON.stringify({ status: 'error', message: refuse }) }
    return status === 200 ? undefined : { status, body: '{}' }
  }
}
