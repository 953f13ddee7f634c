import { type ReactNode, useEffect } from 'react'
import { MdSearch } from 'react-icons/md'
import { ListQueryAction, type ListQueryState, type ListSettings } from '../../common/list_query'
import type { AnyAction } from '../../framework/action'
import type { Context } from '../../framework/component'
import { useNavigator } from '../../framework/view'
import { LinkButton } from '../../toolkit/controls/button'
import { colorsOnWhite, TopCommonSearch } from '../top_common_search/top_common_search'
import { DropDownHeader } from './drop_down_header'
import { DropDownMenu, type DropdownMenuBuilder } from './drop_down_menu'
import { FilterWidget } from './filter_widget'
import styles from './list_header.module.css'
import { SortWidget } from './sort_widget'

interface Props<S> {
  readonly settings: ListSettings<S>
  readonly state: S
  readonly dispatch: Context['dispatch']
  /** Asks for the list anew, by what the state now says. */
  readonly onSearch: () => void
  /** The list. */
  readonly children: ReactNode
}

const cells = [{ title: '搜索', icon: <MdSearch /> }, { title: '筛选' }, { title: '排序' }]
const filterCell = 1

/** A list under the header by which it is searched, filtered and sorted. */
export function ListHeader<S extends ListQueryState>({ settings, state, dispatch, onSearch, children }: Props<S>) {
  const { searchHint, sortList, filterHeight } = settings
  const { searchController, searchParams, selectIndex, sortIndex, sortOrder } = state
  const controller = state.dropdownMenuController
  const conditions = settings.filterConditions(state)
  const navigator = useNavigator()

  // The back key closes an open menu before it leaves the screen.
  useEffect(() => {
    navigator.guard(() => {
      if (!controller.shown) return true
      controller.hide()
      return false
    })
  }, [navigator, controller])

  function followTap(cell: number) {
    if (cell === 0) void dispatch(ListQueryAction.changeShowSearch(true))
    if (cell === filterCell && controller.shown) void dispatch(ListQueryAction.openFilter(conditions))
  }

  function searchBy(change: AnyAction) {
    controller.hide()
    void dispatch(change)
    onSearch()
  }

  const menus: readonly DropdownMenuBuilder[] = [
    { dropDownWidget: undefined, dropDownHeight: 0 },
    {
      dropDownHeight: conditions.length > 0 ? filterHeight : 0,
      dropDownWidget: (
        <FilterWidget
          entity={conditions}
          params={searchParams}
          selectIndex={selectIndex}
          onChangeParams={(params) => dispatch(ListQueryAction.searchParams(params))}
          onChangeSelectIndex={(chosen) => dispatch(ListQueryAction.changeSelectIndex(chosen))}
          onClearParams={() => searchBy(ListQueryAction.clearParams())}
          // Once more: the panel may have opened before its conditions had arrived.
          onSubmit={() => searchBy(ListQueryAction.openFilter(conditions))}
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
      {state.showSearch ? (
        <div className={styles.search}>
          <TopCommonSearch
            searchHint={searchHint}
            controller={searchController}
            colorOptions={colorsOnWhite}
            onPressed={onSearch}
            onEditingComplete={onSearch}
          />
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
