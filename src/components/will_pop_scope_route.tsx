import { type ReactNode, useEffect } from 'react'
import { surface } from '../common/surface'
import type { Context } from '../framework/component'
import { clock } from '../platform/clock'
import { leavingTime } from '../toolkit/navigator/stack'

/** Keeps the app at the first press of the back key; a second one soon after leaves it. */
export function WillPopScopeRoute({ context, children }: { context: Context; children: ReactNode }) {
  useEffect(() => {
    let refusedAt = Number.NEGATIVE_INFINITY
    context.navigator.guard(() => {
      if (!context.navigator.isLast || clock.now() - refusedAt <= leavingTime) return true
      refusedAt = clock.now()
      surface.toast('再按一次退出APP', 'bottom')
      return false
    })
  }, [context])
  return children
}
