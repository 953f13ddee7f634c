import { initListPage, type ListPageState } from '../../../components/list_page/list_page'
import type { Customer } from '../../../model/customer'

export interface PublicState extends ListPageState<Customer> {
  /** The ticked customers. They stay ticked while others are searched for. */
  readonly selectItems: readonly Customer['id'][]
}

export const initState = (): PublicState => ({ ...initListPage<Customer>(), selectItems: [] })
