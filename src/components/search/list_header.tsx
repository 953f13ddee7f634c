import { type ReactNode, useEffect, useState } from 'react'
import { MdSearch } from 'react-icons/md'
import type { AnyAction } from '../../framework/action'
import type { Context } from '../../framework/component'
import { useNavigator } from '../../framework/view'
import { useWatch } from '../../framework/watchable'
import { LinkButton } from '../../toolkit/controls/button'
import { selectAll } from '../../toolkit/form/text_field'
import { type Filter, isFiltered, ListQueryAction, type ListQueryState, type ListSettings } from '../list/list_query'
import type { ListState } from '../list/paging'
import { TopCommonSearch } from '../top_common_search/top_common_search'
import { DropDownHeader } from './drop_down_header'
import { DropDownMenu, type DropdownMenuBuilder } from './drop_down_menu'
import { FilterWidget } from './filter_widget'
import styles from './list_header.module.css'
import { SortWidget } from './sort_widget'

interface Props {
  readonly settings: ListSettings
  readonly state: ListQueryState & Pick<ListState<unknown>, 'searchController'>
  readonly dispatch: Context['dispatch']
  /** Asks for the list anew, by what the state now says. */
  readonly onSearch: () => void
  /** The list. */
  readonly children: ReactNode
}

/** A list under the header by which it is searched, filtered and sorted. */
export function ListHeader({ settings, state, dispatch, onSearch, children }: Props) {
  const { searchController, showSearch, filterConditions, sort, sortIndex, sortOrder } = state
  const controller = state.dropdownMenuController
  const { searchHint, sortList, filterHeight = Math.max(200, 40 * filterConditions.length) } = settings
  const navigator = useNavigator()
  const { shown } = useWatch(controller)
  // What was chosen and not confirmed is forgotten when the panel closes.
  const [chosen, setChosen] = useState<Filter>()
  if (chosen && !shown) setChosen(undefined)
  const filter = chosen ?? state

  // The back key closes an open menu or the search field before it leaves the screen.
  useEffect(() => {
    navigator.guard(() => {
      if (controller.shown) controller.hide()
      else if (showSearch) void dispatch(ListQueryAction.changeShowSearch(false))
      else return true
      return false
    })
  }, [navigator, controller, showSearch, dispatch])

  const followTap = (cell: number) => cell === 0 && dispatch(ListQueryAction.changeShowSearch(true))

  function searchBy(change: AnyAction) {
    controller.hide()
    void dispatch(change)
    onSearch()
  }

  const cells = [
    { title: '搜索', icon: <MdSearch />, isInForce: searchController.text !== '' },
    { title: '筛选', isInForce: isFiltered(state) },
    { title: '排序', isInForce: sort !== undefined },
  ]

  const menus: readonly DropdownMenuBuilder[] = [
    { dropDownWidget: undefined, dropDownHeight: 0 },
    {
      dropDownHeight: filterHeight,
      dropDownWidget: (
        <FilterWidget
          entity={filterConditions}
          filter={filter}
          onChange={setChosen}
          onClear={() => searchBy(ListQueryAction.clearFilter())}
          onLoadChoices={() => dispatch(ListQueryAction.loadChoices())}
          onSubmit={() => searchBy(ListQueryAction.changeFilter(filter))}
        />
      ),
    },
    {
      dropDownHeight: 40 * sortList.length,
      dropDownWidget: (
        <SortWidget
          sortList={sortList}
          sortIndex={sortIndex}
          sortOrder={sortOrder}
          onSort={(value, index) => searchBy(ListQueryAction.changeSort({ index, value }))}
        />
      ),
    },
  ]

  return (
    <div className={styles.frame}>
      {showSearch ? (
        <div className={styles.search} ref={focusField}>
          <TopCommonSearch searchHint={searchHint} controller={searchController} isOnWhite onSearch={onSearch} />
          <LinkButton onClick={() => dispatch(ListQueryAction.changeShowSearch(false))}>取消</LinkButton>
        </div>
      ) : (
        <DropDownHeader items={cells} controller={controller} onItemTap={followTap} />
      )}
      <DropDownMenu controller={controller} menus={menus}>
        {children}
      </DropDownMenu>
    </div>
  )
}

/** The first key replaces what was searched for last. */
function focusField(row: HTMLElement | null) {
  const field = row?.querySelector('input')
  if (!field) return
  field.focus()
  selectAll(field)
}
