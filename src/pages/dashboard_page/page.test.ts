import { expect, test, vi } from 'vitest'
import { withSampleCompany } from '../../api/testing'
import type { Navigator } from '../../framework/navigator'
import { PageStore } from '../../framework/page_store'
import { GlobalStore } from '../../global_store/store'
import { DashboardPage } from './page'

const company = withSampleCompany()
/** What was asked, sorted: requests that are sent side by side arrive in any order. */
const asked = () =>
  company.server.requests
    .map(({ path }) => path)
    .filter((path) => path !== 'login')
    .sort()

test('the shell asks who is signed in, and after each return only for what it still lacks', async () => {
  const failures = vi.spyOn(console, 'warn').mockImplementation(() => {})
  company.server.behave('v1/permissions', { status: 500, times: 1 })
  const store = new PageStore(DashboardPage, {}, {} as Navigator)
  store.start()
  await expect.poll(() => GlobalStore.store.state.userInfo?.name).toBe('陈思远')
  await expect.poll(() => failures).toHaveBeenCalled()
  expect(asked()).toEqual(['v1/permissions', 'v1/profile'])

  store.cover(true)
  store.cover(false)
  await expect.poll(() => GlobalStore.store.state.permissions).not.toEqual([])

  store.cover(true)
  store.cover(false)
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect(asked()).toEqual(['v1/permissions', 'v1/permissions', 'v1/profile'])
})
