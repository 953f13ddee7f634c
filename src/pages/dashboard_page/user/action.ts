import { actions, actionType } from '../../../framework/action'
import type { Company } from '../../../model/company'

export const UserAction = actions('UserAction', {
  /** Asks for what the tab still lacks. */
  getCompany: actionType(),
  changeCompany: actionType<Company>(),
  expensesTap: actionType(),
  passwordTap: actionType(),
  logout: actionType(),
})
