import { getDatingList, getSalesmanUser } from '../../../api/customer'
import { initListPage, type ListPageSettings, listPage } from '../../../components/list_page/list_page'
import { ListView } from '../../../components/list_page/list_view'
import { actions, actionType } from '../../../framework/action'
import { component } from '../../../framework/component'
import type { CustomerDating } from '../../../model/customer_dating'
import styles from './item.module.css'

const CustomerDatingListAction = actions('CustomerDatingListAction', { refresh: actionType() })

const settings: ListPageSettings<CustomerDating> = {
  title: '跟进记录',
  request: getDatingList,
  refresh: CustomerDatingListAction.refresh,
  searchHint: '客户名称、联系人、联系号码',
  sortList: [{ label: '跟进时间', value: 'created_at' }],
  options: { users: getSalesmanUser },
  filterHeight: 200,
  filterConditions: ({ users }) => [
    { type: 'select', title: '业务员', value: 'assignedTo', children: users },
    { type: 'date', title: '跟进时间', value: 'date' },
  ],
}

/** What was done about all customers, the newest first. */
export const DatingPage = listPage(settings, {
  initState: initListPage<CustomerDating>,
  buildView: (props) => (
    <ListView
      {...props}
      settings={settings}
      row={CustomerDatingItem}
      rowOf={(dating) => ({ key: dating.id, dating })}
    />
  ),
})

interface ItemState {
  readonly key: number
  readonly dating: CustomerDating
}

const CustomerDatingItem = component<ItemState>({
  buildView: ({ state: { dating } }) => (
    <article className={styles.record}>
      <span className={styles.badge}>{dating.sub}</span>
      <div className={styles.head}>
        <b>{dating.realname}</b>
        <time>{dating.createdDate}</time>
      </div>
      <div className={styles.customer}>
        <span>{dating.name}</span>
        <i>|</i>
        <span>{dating.customerStatus}</span>
      </div>
      <p>{dating.desc}</p>
    </article>
  ),
})
