import { type JsonMap, number, shown } from '../../../../model/record'

// The lines of an order are the server's maps. `demand` is how many are wanted of one now, `done` the server's key for
// those that are shipped or bought already.

const countOf = (line: JsonMap, key: string) => Math.round(number(line, key))

export const openOf = (line: JsonMap, done: string) => Math.max(countOf(line, 'amount') - countOf(line, done), 0)

/**
 * Puts what was wanted `before` into the lines as they stand now: never more of any, and no more than is open. So a line
 * that has come meanwhile waits at 0. Where an earlier try `hasArrived`, what has been done since is no longer wanted.
 */
export function keepWanted(lines: readonly JsonMap[], before: readonly JsonMap[], done: string, hasArrived: boolean) {
  const left = new Set(before)
  return lines.map((line): JsonMap => {
    const own = [...left].find((each) => isSame(each, line))
    if (!own) return { ...line, demand: 0 }
    left.delete(own) // The next one like it is another.
    const gone = hasArrived ? countOf(line, done) - countOf(own, done) : 0
    return { ...line, demand: Math.max(Math.min(number(own, 'demand') - gone, openOf(line, done)), 0) }
  })
}

/** Others may have gone from above it. A line without an identifier is known by its goods. */
const isSame = (one: JsonMap, other: JsonMap) =>
  ['id', 'code', 'spec'].every((key) => shown(one[key]) === shown(other[key]))
