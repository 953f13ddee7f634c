import { showToastMessage } from '../../common/toast'
import { idOf } from '../../model/paged'
import type { ListState } from './paging'

/**
 * Brings a list back to its top because something was added. The user is told if nothing new comes into sight: the list
 * may stand in another tab or below the edge of the screen, or be searched for something else.
 */
export async function showAdded(read: () => ListState<unknown>): Promise<void> {
  const { lists, controller } = read()
  const known = new Set(lists.map(idOf))
  controller.callRefresh()
  await controller.refreshed()
  const seen = (controller.look?.() ?? []).map(({ place }) => read().lists[place])
  if (!seen.some((row) => row && !known.has(idOf(row)))) showToastMessage('提交成功')
}
