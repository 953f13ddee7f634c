import { afterAll, beforeAll, expect, test } from 'vitest'
import { type DemoServer, serve } from '../../demo/main'
import { MapService } from './map_service'

let server: DemoServer
let service: MapService

beforeAll(async () => {
  server = await serve()
  service = new MapService({ mapBase: `${server.url}/map/`, mapKey: 'the key' })
})
afterAll(() => server.close())

test.each([
  ['杭州市西湖区文三路700号', '杭州市', { point: { lat: 30.2763, lon: 120.1281 }, city: '杭州市' }],
  ['沪闵路700号', '', { point: { lat: 31.1129, lon: 121.3824 }, city: '上海市' }],
  ['月球背面', '杭州市', undefined],
])('finds %s', async (address, city, place) => {
  expect(await service.find(address, city)).toEqual(place)
  expect(server.requests.at(-1)).toMatchObject({ path: 'v3/geocode/geo', fields: { key: 'the key', address, city } })
})

test.each([
  [
    { lat: 30.2763, lon: 120.1281 },
    { address: expect.stringMatching(/^杭州市西湖区文三路/), city: '杭州市' },
  ],
  [
    { lat: 31.1129, lon: 121.3824 },
    { address: expect.stringMatching(/^上海市闵行区沪闵路/), city: '上海市' },
  ],
  [
    { lat: 48.8584, lon: 2.2945 },
    { address: '', city: '' },
  ],
])('tells the address at %o', async (point, place) => {
  expect(await service.addressAt(point)).toEqual(place)
})

test('a service that refuses is no place without an address, and one without a point is none', async () => {
  server.behave('v3/geocode', { raw: '{"status":"0","info":"INVALID_USER_KEY"}' })
  await expect(service.addressAt({ lat: 30, lon: 120 })).rejects.toThrow('INVALID_USER_KEY')
  await expect(service.find('文三路', '')).rejects.toThrow('INVALID_USER_KEY')
  server.behave('v3/geocode', { raw: '{"status":"1","geocodes":[{"location":[],"city":"杭州市"}]}' })
  expect(await service.find('文三路', '')).toBeUndefined()
})
