import { afterEach, expect, test, vi } from 'vitest'
import { position } from './position'

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

/** A phone that needs some seconds for its position, or still knows one of some seconds ago. */
function carry({ needs = Number.POSITIVE_INFINITY, age = Number.POSITIVE_INFINITY }) {
  const getCurrentPosition: Geolocation['getCurrentPosition'] = (found, failed, options = {}) => {
    const { timeout = Number.POSITIVE_INFINITY, maximumAge = 0 } = options
    const wait = age * 1000 <= maximumAge ? 0 : needs * 1000
    const tell = () =>
      wait <= timeout
        ? found({ coords: { latitude: 30.2, longitude: 120.1, accuracy: 20 } } as GeolocationPosition)
        : failed?.({ code: 3, PERMISSION_DENIED: 1 } as GeolocationPositionError)
    setTimeout(tell, Math.min(wait, timeout))
  }
  vi.stubGlobal('navigator', { geolocation: { getCurrentPosition } })
}

test.each([
  ['needs 14 s indoors', { needs: 14 }, 14, true],
  ['knew its place at the door', { age: 29 }, 0, true],
  ['knew another place a while ago', { age: 60 }, 15, false],
])('a phone that %s', async (_, phone, seconds, isFound) => {
  vi.useFakeTimers()
  carry(phone)
  const here = position.current()
  await vi.advanceTimersByTimeAsync(seconds * 1000)
  expect((await here) !== undefined).toBe(isFound)
})
