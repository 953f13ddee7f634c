import { expect, test } from 'vitest'
import { withSampleCompany } from '../../../api/testing'
import { page } from '../../../framework/component'
import type { Navigator } from '../../../framework/navigator'
import { PageStore } from '../../../framework/page_store'
import { HomeAction } from './action'
import { HomeComponent } from './component'
import { initState } from './state'

const company = withSampleCompany()

test('what failed is asked for again when the tab is seen again, and figures outlast a failure', async () => {
  const { server } = company
  const { requests } = server
  const store = new PageStore(page({ ...HomeComponent, initState }), {}, {} as Navigator)
  server.behave('v1/menus', { status: 500, times: 1 })
  store.start()
  const { loader } = store.root.state
  const sections = ['banners', 'menus', 'sevenCount'] as const
  await expect.poll(() => sections.map(loader.progressOf)).toEqual(['loaded', 'failed', 'loaded'])
  const { tripCounts } = store.root.state
  const counts = requests.filter(({ path }) => path === 'v1/customer/client').map(({ fields }) => fields)
  expect(counts).toMatchObject([{ page: '1', pageSize: '1', date: '3' }, { date: '7' }])

  server.reset()
  server.behave('v1/customer/client', { refuse: '请稍后再试' })
  store.cover(true)
  store.cover(false)
  await expect.poll(() => store.root.state.menus).toHaveLength(8)
  await store.root.dispatch(HomeAction.toGetTrip())
  expect(store.root.state.tripCounts).toEqual(tripCounts)
  expect(requests.map(({ path }) => path)).not.toContain('v1/banners')
})
