import { afterAll, beforeAll, expect } from 'vitest'
import { type DemoServer, serve } from '../../demo/main'
import { settings } from '../common/settings'
import type { Context } from '../framework/component'
import { login } from './login'

/** A screen that asks the server, as far as requests care. */
export const context = { isOpen: true, isShown: true } as Context

/** Gives the tests of a file a server of their own, where `demo` is signed in. */
export function withSampleCompany(): { readonly server: DemoServer } {
  let server: DemoServer
  beforeAll(async () => {
    server = await serve({ now: () => Date.parse('2024-05-15T12:00') })
    settings.apiBase = `${server.url}/api/`
    expect(await login(context, 'demo', 'velmoro', '')).toBe('')
  })
  afterAll(() => server.close())
  return {
    get server() {
      return server
    },
  }
}

/** The names of all operations, as "area.name", that a test file has to call. */
export const namesOf = (areas: Readonly<Record<string, object>>, belongs: (name: string) => boolean) =>
  Object.entries(areas)
    .flatMap(([area, operations]) =>
      Object.keys(operations)
        .filter(belongs)
        .map((name) => `${area}.${name}`),
    )
    .sort()

export const isRead = (name: string) => /^(get|query)/.test(name)
