import { type ReactNode, useEffect } from 'react'
import { pressedTwice } from '../common/pressed_twice'
import type { Context } from '../framework/component'
import { leavingTime } from '../toolkit/navigator/stack'

/** Keeps the app at the first press of the back key; a second one soon after leaves it. */
export function WillPopScopeRoute({ context, children }: { context: Context; children: ReactNode }) {
  useEffect(() => {
    const isMeant = pressedTwice('再按一次退出APP', leavingTime)
    context.navigator.guard(() => !context.navigator.isLast || isMeant())
  }, [context])
  return children
}
