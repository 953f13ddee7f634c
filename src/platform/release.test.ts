import { expect, test, vi } from 'vitest'
import { restart } from './release'

test('a new start that is under way is not begun again, one that hangs is', () => {
  vi.useFakeTimers()
  const reload = vi.fn()
  vi.stubGlobal('location', { reload })
  for (const [seconds, starts] of [
    [0, 1],
    [10, 1],
    [10, 2],
    [10, 2],
  ]) {
    vi.advanceTimersByTime(seconds * 1000)
    restart()
    expect(reload).toHaveBeenCalledTimes(starts)
  }
})
