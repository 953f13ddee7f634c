import { createElement, Fragment } from 'react'
import { install } from '../../src/common/surface'
import type { Page } from '../../src/framework/component'
import { followBackKey } from '../../src/toolkit/navigator/back_key'
import { NavigatorStack } from '../../src/toolkit/navigator/stack'
import { NavigatorView } from '../../src/toolkit/navigator/view'
import { ToastView, toaster } from '../../src/toolkit/toast'

/** Opens a page as the app would, with sheets, messages and the back key. */
export function stage<S>(page: Page<S>) {
  const stack = new NavigatorStack({ load: async (name) => ({ name, page }) })
  install({ toast: toaster.show })
  followBackKey(stack)
  void stack.startOver('piece')
  return () => createElement(Fragment, null, createElement(NavigatorView, { stack }), createElement(ToastView))
}
