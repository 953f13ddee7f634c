import { settings } from '../../../common/settings'
import { distanceBetween } from '../../../platform/coordinates'
import { MapService } from '../../../platform/map_service'
import { position } from '../../../platform/position'

const places = new MapService(settings)

/** What a check-in tells: where the user is, and how many metres that is from the destination. */
export interface Whereabouts {
  readonly address: string
  readonly distance: number
}

/** Finds out where the user is, or why that cannot be told. A user who refuses to tell gets no words. */
export async function findUser(destination: string): Promise<Whereabouts | string> {
  const here = await position.current()
  if (here === 'refused') return ''
  if (!here) return 'GPS无法获取到地址,请打开GPS定位！'
  const place = await places.addressAt(here).catch(() => undefined)
  if (!place) return ''
  if (!place.address) return 'GPS信号弱,无法获取到地址'
  try {
    const found = await places.find(destination, place.city)
    if (found) return { address: place.address, distance: distanceBetween(found.point, here) }
  } catch (error) {
    console.error(`错误: ${error}`)
  }
  return '请填核对地址是否正确！'
}

/** The point around which customers near a check-in are sought. */
export async function findCheckIn(address: string) {
  const found = await places.find(address, '')
  if (found) return { ...found.point, city: found.city }
  const [lat, lon, city] = settings.mapDefault.split(',')
  return { lat: Number(lat), lon: Number(lon), city }
}
