import { type JsonMap, mapsIn, shown } from '../../model/record'
import { listIn } from '../../toolkit/controls/list_in'
import type { Column } from '../../toolkit/picker/wheel_sheet'

type Tree = readonly JsonMap[]

/** Some records keep the last value of a path alone. */
function pathTo(tree: Tree, value: unknown): readonly unknown[] {
  if (value == null) return []
  for (const entry of tree) {
    if (String(entry.value) === String(value)) return [value]
    const rest = pathTo(childrenOf(entry), value)
    if (rest.length > 0) return [entry.value, ...rest]
  }
  return []
}

const childrenOf = (entry: JsonMap) => mapsIn(entry, 'children')
const labelOf = (entry: JsonMap) => shown(entry.label)

/** The entries at the given places, level by level, down to the first without children. Each level starts at its top. */
export function entriesOf(tree: Tree, places: readonly number[]): readonly JsonMap[] {
  const entry = tree[places[0] ?? 0]
  return entry ? [entry, ...entriesOf(childrenOf(entry), places.slice(1))] : []
}

/** A wheel for each level of the tree. */
export const columnsOf =
  (tree: Tree) =>
  (places: readonly number[]): readonly Column<readonly number[]>[] => {
    const path = entriesOf(tree, places)
    const chosen = path.map((_, depth) => places[depth] ?? 0)
    return chosen.map((index, depth) => ({
      label: `第${depth + 1}级`,
      texts: (depth === 0 ? tree : childrenOf(path[depth - 1])).map(labelOf),
      index,
      turnTo: (to) => [...chosen.slice(0, depth), to],
    }))
  }

/** The labels along a path of values, such as "制造业/电子". A value that its level lacks is passed over. */
export function pathText(tree: Tree, value: unknown): string {
  const values = listIn(value)
  const path = Array.isArray(value) || values.length > 1 ? values : pathTo(tree, values[0])
  let level = tree
  let text = ''
  for (const [depth, each] of path.entries()) {
    const entry = level.find((one) => String(one.value) === String(each))
    if (!entry) continue
    text += depth < path.length - 1 ? `${labelOf(entry)}/` : labelOf(entry)
    level = childrenOf(entry)
    if (level.length === 0) break
  }
  return text
}
