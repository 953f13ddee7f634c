import { settings } from '../../../common/settings'
import { showToastMessage } from '../../../common/toast'
import type { Context } from '../../../framework/component'
import { distanceBetween } from '../../../platform/coordinates'
import { MapService } from '../../../platform/map_service'
import { position } from '../../../platform/position'

const places = new MapService(settings)

/** What a check-in tells: where the user is, and how many metres that is from the destination. */
interface Whereabouts {
  readonly address?: string
  readonly distance?: number
}

/** Finds out where the user is, and says why when that cannot be told. A user who refuses to tell is left in peace. */
export async function findUser(context: Context, destination: string): Promise<Whereabouts> {
  const tell = (text: string) => {
    if (context.isOpen) showToastMessage(text)
    return {}
  }
  const here = await position.current()
  if (here === 'refused') return {}
  if (!here) return tell('GPS无法获取到地址,请打开GPS定位！')
  const place = await places.addressAt(here).catch(() => undefined)
  if (!place) return {}
  const { address, city } = place
  if (!address) return tell('GPS信号弱,无法获取到地址')
  try {
    const found = await places.find(destination, city)
    return found ? { address, distance: distanceBetween(found.point, here) } : tell('请填核对地址是否正确！')
  } catch (error) {
    console.error(`错误: ${error}`)
    return { address, ...tell('请填核对地址是否正确！') }
  }
}

/** The point around which customers near a check-in are sought. */
export async function findCheckIn(address: string) {
  const found = await places.find(address, '')
  if (found) return { ...found.point, city: found.city }
  const [lat, lon, city] = settings.mapDefault.split(',')
  return { lat: Number(lat), lon: Number(lon), city }
}
