import type { AnyAction } from '../framework/action'
import type { Context } from '../framework/component'
import type { JsonMap } from '../model/record'
import { showToastMessage } from './toast'

/**
 * Tells the user what the server said to a write. Where nothing came back, which is an empty map for some operations,
 * the user has heard of it already.
 */
export function showAnswer(answer: JsonMap | undefined): void {
  if (!answer || Object.keys(answer).length === 0) return
  const { status, message } = answer
  if (message) showToastMessage(String(message))
  else if (status !== 'success') showToastMessage('请重试！')
}

/**
 * An effect that sends what a screen holds, once at a time. The screen is busy meanwhile and afterwards idle again,
 * whatever came of it, unless it has closed.
 */
export const submitting =
  <S, P>(
    busyField: keyof S,
    changeBusy: (isBusy: boolean) => AnyAction,
    send: (context: Context<NoInfer<S>>, payload: P) => unknown,
  ) =>
  async (context: Context<S>, payload: P): Promise<void> => {
    if (context.state[busyField]) return
    void context.dispatch(changeBusy(true))
    try {
      await send(context, payload)
    } finally {
      void context.dispatch(changeBusy(false))
    }
  }

/** An effect that ignores another tap for the same thing until the first has been answered. */
export function onceFor<S, P>(send: (context: Context<S>, payload: P) => Promise<unknown>) {
  const underWay = new Set<P>()
  return async (context: Context<S>, payload: P): Promise<void> => {
    if (underWay.has(payload)) return
    underWay.add(payload)
    try {
      await send(context, payload)
    } finally {
      underWay.delete(payload)
    }
  }
}
