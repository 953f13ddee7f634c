import { Component } from 'react'
import type { RowState, SeenRow } from './blocks'

interface Props<R> {
  readonly rows: readonly R[]
  /** The rows on the screen, if the list can be seen. */
  readonly look: () => readonly SeenRow[] | undefined
  /** Where a row begins now; nothing while it is not drawn. */
  readonly topOf: (place: number) => number | undefined
  readonly scrollBy: (distance: number) => void
}

/** Keeps what is on the screen where it stands when rows come or go above it. */
export class Hold<R extends RowState> extends Component<Props<R>> {
  // Nothing but a class can look at the screen just before it changes.
  override getSnapshotBeforeUpdate({ rows }: Props<R>) {
    if (rows === this.props.rows) return []
    const seen = this.props.look() ?? []
    const isAtTop = seen[0]?.place === 0 && seen[0].top >= 0
    return isAtTop ? [] : seen.map(({ place, top }) => ({ key: rows[place]?.key, top }))
  }

  override componentDidUpdate(_: unknown, __: unknown, seen: ReturnType<typeof this.getSnapshotBeforeUpdate>) {
    const { rows, topOf, scrollBy } = this.props
    for (const { key, top } of seen) {
      const now = topOf(rows.findIndex((each) => each.key === key))
      if (now === undefined) continue
      if (now !== top) scrollBy(now - top)
      return
    }
  }

  override render() {
    return null
  }
}
