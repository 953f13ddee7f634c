import dayjs from 'dayjs'
import { timeText } from '../time'

export type Random = ReturnType<typeof randomFrom>

/** Chance that comes out the same at every start. */
export function randomFrom(seed: number) {
  let state = seed
  const next = () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
  const int = (from: number, to: number) => from + Math.floor(next() * (to - from + 1))
  return {
    int,
    chance: (share: number) => next() < share,
    pick: <T>(items: readonly T[]) => items[int(0, items.length - 1)],
    shuffled: <T>(items: readonly T[]) =>
      items
        .map((item) => ({ item, place: next() }))
        .sort((a, b) => a.place - b.place)
        .map(({ item }) => item),
    /** A time in the working hours of a day gone by, or of the part of today that is over. */
    timeBefore(now: number, days: number) {
      const minutes = int(0, 9 * 60)
      if (days > 0)
        return timeText(
          dayjs(now)
            .subtract(days, 'day')
            .startOf('day')
            .add(9 * 60 + minutes, 'minute'),
        )
      const midnight = dayjs(now).startOf('day').valueOf()
      return timeText(midnight + ((now - midnight) * minutes) / (9 * 60))
    },
    timeAfter: (now: number, days: number) =>
      timeText(
        dayjs(now)
          .add(days, 'day')
          .startOf('day')
          .add(int(18, 34) * 30, 'minute'),
      ),
  }
}
