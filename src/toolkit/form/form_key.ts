import { Watchable } from '../../framework/watchable'
import type { Check } from './checks'

export interface FieldSettings {
  /** Left out: the field is checked but leaves no value. */
  readonly name?: string
  /** Read when the field appears; while it stays, later ones change nothing. */
  readonly initial?: unknown
  readonly checks?: readonly Check[]
  /** Changes the value on its way into the form's values; the checks see it as entered. */
  readonly transform?: (value: unknown) => unknown
}

/** What a field shows. `error` is the message of its first failing check, perhaps an empty one. */
interface FieldState {
  readonly value: unknown
  readonly error?: string
}

interface Field {
  settings: FieldSettings
  isShown: boolean
  /** The value that the field started from. */
  initial: unknown
  state: FieldState
}

/**
 * Holds what the fields of one form contain. It lives in the page's state, so that typed text outlasts every
 * redrawing, and a field that goes away finds its value again when it returns.
 */
export class FormKey<V extends object = Record<string, unknown>> extends Watchable {
  readonly #fields = new Map<string, Field>()
  readonly #edited = new Set<string>()
  #hasChoice = false
  #onRefuse?: (ids: ReadonlySet<string>) => void

  /** The newest values of all fields shown so far, by name and transformed. */
  get values(): V {
    const values: Record<string, unknown> = {}
    for (const { settings, state } of this.#fields.values()) {
      const { name, transform } = settings
      if (name !== undefined) values[name] = transform ? transform(state.value) : state.value
    }
    return values as V
  }

  /** The fields that were changed, even if only back again; the one changed last comes last. */
  get edited(): readonly string[] {
    return [...this.#edited].map((id) => this.#fields.get(id)?.settings.name ?? id)
  }

  /** Whether leaving the form would lose anything. */
  get holdsSomething(): boolean {
    const isTyped = ({ initial, state }: Field) => !isSame(initial ?? '', state.value ?? '')
    return this.#hasChoice || [...this.#fields.values()].some(isTyped)
  }

  /** Something was chosen for the form that none of its fields holds. */
  noteChoice(): void {
    this.#hasChoice = true
    this.changed()
  }

  /** Runs the checks of all fields on the screen. */
  validate(): boolean {
    const wrong = new Set<string>()
    for (const [id, field] of this.#fields) {
      if (!field.isShown) continue
      const { value } = field.state
      const error = firstMessage(field.settings.checks, value)
      field.state = { value, error }
      if (error !== undefined) wrong.add(id)
    }
    this.changed()
    if (wrong.size > 0) this.#onRefuse?.(wrong)
    return wrong.size === 0
  }

  /** Back to the initial values that the next drawing brings; forgets the fields that are away. */
  reset(): void {
    this.#edited.clear()
    for (const [id, field] of this.#fields) {
      if (field.isShown) Object.assign(field, start(field.settings), { isShown: false })
      else this.#fields.delete(id)
    }
    this.changed()
  }

  /** Stores a new value. The field's message goes; checks run only when asked for. */
  set(id: string, value: unknown): void {
    const field = this.#fields.get(id)
    if (!field || Object.is(value, field.state.value)) return
    field.state = { value }
    this.#edited.delete(id)
    this.#edited.add(id)
    this.changed()
  }

  field(id: string): FieldState | undefined {
    return this.#fields.get(id)?.state
  }

  /** A field is on the screen with these settings; called at each of its drawings. */
  show(id: string, settings: FieldSettings): void {
    const field = this.#fields.get(id)
    if (!field) {
      this.#fields.set(id, start(settings))
      return
    }
    const isReturning = !field.isShown
    Object.assign(field, { settings, isShown: true })
    // Typed text survives an absence, but not another record that the field now starts from.
    if (isReturning && !isSame(field.initial, settings.initial)) {
      Object.assign(field, start(settings))
      this.changed()
    }
  }

  hide(id: string): void {
    const field = this.#fields.get(id)
    if (field) field.isShown = false
  }

  /** Tells the form on the screen which of its fields failed their checks; returns the way to end that. */
  connect(onRefuse: (ids: ReadonlySet<string>) => void): () => void {
    this.#onRefuse = onRefuse
    return () => {
      this.#onRefuse = undefined
    }
  }
}

/** The usual transform of text fields. */
export const trimmed = (value: unknown): unknown => (typeof value === 'string' ? value.trim() : value)

const start = (settings: FieldSettings): Field => ({
  settings,
  isShown: true,
  initial: settings.initial,
  state: { value: settings.initial },
})

function firstMessage(checks: readonly Check[] = [], value: unknown): string | undefined {
  for (const check of checks) {
    const message = check(value)
    if (message !== undefined) return message
  }
}

const isSame = (one: unknown, other: unknown) => Object.is(one, other) || JSON.stringify(one) === JSON.stringify(other)
