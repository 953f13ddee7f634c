import { login } from '../src/api/login'
import { createApp } from '../src/app'
import type { Context, Page } from '../src/framework/component'
import { routes } from '../src/routes'

/** Stands for a screen, where a piece asks the sample company for something before it shows. */
export const context = { isOpen: true, isShown: true } as Context

export const signIn = () => login(context, 'demo', 'velmoro', '')

/** The app with one page as its first screen. */
export function stage<S>(page: Page<S>) {
  Object.assign(routes, { splash: async () => ({ name: 'piece', page }) })
  const app = createApp()
  return () => app
}
