import { type ReactNode, useEffect } from 'react'
import { pressedTwice } from '../common/pressed_twice'
import type { Context } from '../framework/component'
import { leavingTime } from '../toolkit/navigator/stack'

interface Props {
  readonly context: Context
  /** Asks though there is another screen below. */
  readonly asksAlways?: boolean
  readonly children: ReactNode
}

/** Keeps the app at the first press of the back key; a second one soon after leaves it. */
export function WillPopScopeRoute({ context, asksAlways = false, children }: Props) {
  useEffect(() => {
    const isMeant = pressedTwice(() => '再按一次退出APP', leavingTime)
    context.navigator.guard(() => (!asksAlways && !context.navigator.isLast) || isMeant())
  }, [context, asksAlways])
  return children
}
