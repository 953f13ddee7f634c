import { type Point, toMapPoint } from './coordinates'

/** Where the phone is. A test may put another in. */
export const position = { current: currentPosition }

/**
 * Asks the phone once, and gives a point of the map: "refused" when the user does not allow it, nothing when the phone
 * cannot tell.
 */
function currentPosition(): Promise<Point | 'refused' | undefined> {
  const { geolocation } = globalThis.navigator
  return new Promise((resolve) => {
    if (!geolocation) return resolve(undefined)
    geolocation.getCurrentPosition(
      ({ coords }) => resolve(toMapPoint({ lat: coords.latitude, lon: coords.longitude })),
      ({ code, PERMISSION_DENIED }) => resolve(code === PERMISSION_DENIED ? 'refused' : undefined),
      { timeout: 3000, maximumAge: 30_000 },
    )
  })
}
