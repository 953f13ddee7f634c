import { type ReactNode, useEffect } from 'react'
import { leaveAtSecondPress } from '../common/pressed_twice'
import type { Context } from '../framework/component'

interface Props {
  readonly context: Context
  /** Asks though there is another screen below. */
  readonly asksAlways?: boolean
  readonly children: ReactNode
}

/** Keeps the app at the first press of the back key; a second one soon after leaves it. */
export function WillPopScopeRoute({ context: { navigator }, asksAlways = false, children }: Props) {
  useEffect(() => {
    if (asksAlways || navigator.isLast) leaveAtSecondPress(navigator, () => '再按一次退出APP', 1000)
  }, [navigator, asksAlways])
  return children
}
