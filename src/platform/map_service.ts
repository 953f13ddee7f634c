import type { Point } from './coordinates'

interface Settings {
  /** Address of the service; what it is asked comes after it. */
  readonly mapBase: string
  readonly mapKey: string
}

interface Place {
  readonly point: Point
  readonly city: string
}

type Json = Readonly<Record<string, unknown>>

/** Asks the map service where an address is, and what the address of a place is. Fails when it gets no answer. */
export class MapService {
  constructor(private readonly settings: Settings) {}

  /** Looks in the given city first. */
  async find(address: string, city: string): Promise<Place | undefined> {
    const { geocodes } = await this.#ask('geo', { address, city })
    const [found] = geocodes as Json[]
    const location = textOf(found?.location)
    if (!location) return undefined
    const [lon, lat] = location.split(',').map(Number)
    return { point: { lat, lon }, city: cityOf(found) }
  }

  /** The address is empty where nothing is near. */
  async addressAt({ lat, lon }: Point): Promise<{ readonly address: string; readonly city: string }> {
    const location = `${lon.toFixed(6)},${lat.toFixed(6)}`
    const regeocode = (await this.#ask('regeo', { location, radius: '10' })).regeocode as Json
    return { address: textOf(regeocode.formatted_address), city: cityOf(regeocode.addressComponent as Json) }
  }

  async #ask(operation: string, fields: Record<string, string>): Promise<Json> {
    const { mapBase, mapKey } = this.settings
    const query = new URLSearchParams({ key: mapKey, ...fields })
    const response = await fetch(`${mapBase}v3/geocode/${operation}?${query}`, { signal: AbortSignal.timeout(15_000) })
    const answer: Json = await response.json()
    if (answer.status !== '1') throw new Error(`The map service refused: ${answer.info}`)
    return answer
  }
}

/** The service writes an empty list where it has no text. */
const textOf = (value: unknown) => (typeof value === 'string' ? value : '')

/** A municipality is its own province and has no city. */
const cityOf = ({ city, province }: Json) => textOf(city) || textOf(province)
