import { expect, test } from 'vitest'
import { withSampleCompany } from '../../api/testing'
import type { Navigator } from '../../framework/navigator'
import { PageStore } from '../../framework/page_store'
import { MainAction } from './action'
import { MainPage } from './page'

const company = withSampleCompany()

test('older figures that come late do not replace newer ones', async () => {
  const { root } = new PageStore(MainPage, {}, {} as Navigator)
  const figures = (customerCount: number, delayMs: number) =>
    company.server.behave('v1/customer/overview', { raw: JSON.stringify({ customerCount }), delayMs, times: 1 })
  figures(1, 100)
  const older = root.dispatch(MainAction.initOverview())
  await expect.poll(() => company.server.requests.at(-1)?.path).toBe('v1/customer/overview')
  figures(2, 0)
  await root.dispatch(MainAction.initOverview())
  await older
  expect([root.state.mainOverview.customerCount, root.state.progress.overview]).toEqual([2, 'loaded'])
})
