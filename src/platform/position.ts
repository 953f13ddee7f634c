import { type Point, toMapPoint } from './coordinates'

export interface Position extends Point {
  /** How many metres off it may be. */
  readonly accuracy: number
}

/** Where the phone is. A test may put another in. */
export const position = { current: currentPosition }

/** Indoors a phone needs its time, and what it knew at the door still holds. In milliseconds. */
const patience = { timeout: 15_000, maximumAge: 30_000 }

/**
 * Asks the phone once, and gives a point of the map: "refused" when the user does not allow it, nothing when the phone
 * cannot tell.
 */
function currentPosition(): Promise<Position | 'refused' | undefined> {
  const { geolocation } = globalThis.navigator
  return new Promise((resolve) => {
    if (!geolocation) return resolve(undefined)
    geolocation.getCurrentPosition(
      ({ coords }) => {
        const point = toMapPoint({ lat: coords.latitude, lon: coords.longitude })
        resolve({ ...point, accuracy: coords.accuracy })
      },
      ({ code, PERMISSION_DENIED }) => resolve(code === PERMISSION_DENIED ? 'refused' : undefined),
      patience,
    )
  })
}
