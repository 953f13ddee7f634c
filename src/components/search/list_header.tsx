import { type ReactNode, useEffect } from 'react'
import { MdSearch } from 'react-icons/md'
import type { AnyAction } from '../../framework/action'
import type { Context } from '../../framework/component'
import { useNavigator } from '../../framework/view'
import { LinkButton } from '../../toolkit/controls/button'
import { isFiltered, ListQueryAction, type ListQueryState, type ListSettings } from '../list/list_query'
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

const filterCell = 1

/** A list under the header by which it is searched, filtered and sorted. */
export function ListHeader({ settings, state, dispatch, onSearch, children }: Props) {
  const { searchController, showSearch, filterConditions, sort, sortIndex, sortOrder } = state
  const controller = state.dropdownMenuController
  const { searchHint, sortList, filterHeight = Math.max(200, 40 * filterConditions.length) } = settings
  const navigator = useNavigator()

  // The back key closes an open menu or the search field before it leaves the screen.
  useEffect(() => {
    navigator.guard(() => {
      if (controller.shown) controller.hide()
      else if (showSearch) void dispatch(ListQueryAction.changeShowSearch(false))
      else return true
      return false
    })
  }, [navigator, controller, showSearch, dispatch])

  function followTap(cell: number) {
    if (cell === 0) void dispatch(ListQueryAction.changeShowSearch(true))
    if (cell === filterCell && controller.shown) void dispatch(ListQueryAction.openFilter())
  }

  function searchBy(change?: AnyAction) {
    controller.hide()
    if (change) void dispatch(change)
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
          params={state.searchParams}
          selectIndex={state.selectIndex}
          onChangeParams={(params) => dispatch(ListQueryAction.chooseParams(params))}
          onChangeSelectIndex={(chosen) => dispatch(ListQueryAction.changeSelectIndex(chosen))}
          onClearParams={() => searchBy(ListQueryAction.clearParams())}
          onLoadChoices={() => dispatch(ListQueryAction.loadChoices())}
          onSubmit={() => searchBy()}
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

const focusField = (row: HTMLElement | null) => row?.querySelector('input')?.focus()
