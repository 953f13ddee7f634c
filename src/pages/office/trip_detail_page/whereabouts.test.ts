import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { withSampleCompany } from '../../../api/testing'
import { settings } from '../../../common/settings'
import { position } from '../../../platform/position'
import { findCheckIn, findUser } from './whereabouts'

const company = withSampleCompany()
beforeAll(() => void (settings.mapBase = `${company.server.url}/map/`))
afterEach(() => company.server.calm())

const street = '杭州市西湖区文三路700号'
const atStreet = { lat: 30.2763, lon: 120.1281, accuracy: 20 }
const nearStreet = expect.stringContaining('文三路')

test.each([
  ['at the door', atStreet, street, { address: nearStreet, distance: 0 }],
  ['a way off', { ...atStreet, lat: 30.2853 }, street, { address: nearStreet, distance: expect.closeTo(1001, 0) }],
  ['who refuses to tell', 'refused' as const, street, ''],
  ['whose phone cannot tell', undefined, street, 'GPS无法获取到地址,请打开GPS定位！'],
  ['far from any address', { lat: 40, lon: 90, accuracy: 20 }, street, 'GPS信号弱,无法获取到地址'],
  ['with an unknown destination', atStreet, '月球背面', '请填核对地址是否正确！'],
])('a user %s', async (_, here, destination, found) => {
  vi.spyOn(position, 'current').mockResolvedValue(here)
  expect(await findUser(destination)).toEqual(found)
})

test('without the map service nobody can tell', async () => {
  vi.spyOn(position, 'current').mockResolvedValue(atStreet)
  company.server.behave('v3/geocode/regeo', { breakOff: true, times: 1 })
  expect(await findUser(street)).toBe('')
  const log = vi.spyOn(console, 'error').mockReturnValue()
  company.server.behave('v3/geocode/geo', { breakOff: true })
  expect(await findUser(street)).toBe('请填核对地址是否正确！')
  expect(log).toHaveBeenCalledOnce()
})

test('customers are sought around the check-in, or around a place that is set for an unknown one', async () => {
  expect(await findCheckIn(street)).toEqual({ lat: 30.2763, lon: 120.1281, city: '杭州市' })
  expect(await findCheckIn('月球背面')).toEqual({ lat: 30.2741, lon: 120.1551, city: '杭州市' })
})
