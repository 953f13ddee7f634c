import { createApp } from '../../src/app'
import type { Page } from '../../src/framework/component'
import { routes } from '../../src/routes'

/** The app with one page as its first screen. */
export function stage<S>(page: Page<S>) {
  Object.assign(routes, { splash: async () => ({ name: 'piece', page }) })
  const app = createApp()
  return () => app
}
