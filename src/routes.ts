import type { AnyPage } from './framework/component'

// The code of a screen is fetched when it first opens. A screen joins as it is built; until then its name opens
// nothing.
const screen =
  <N extends string>(load: () => Promise<Record<N, AnyPage>>, name: N) =>
  async () => ({ name, page: (await load())[name] })

export const routes: Readonly<Record<string, ReturnType<typeof screen>>> = {
  splash: screen(() => import('./pages/splash_page/page'), 'SplashPage'),
  login: screen(() => import('./pages/login_page/page'), 'LoginPage'),
  main: screen(() => import('./pages/main_page/page'), 'MainPage'),
  dashboard: screen(() => import('./pages/dashboard_page/page'), 'DashboardPage'),
}
