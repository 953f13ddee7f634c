import { getCompany, loginOut } from '../../../api/logined_info'
import { toEditPassword, toExpenses } from '../../../common/routes'
import { endSignIn } from '../../../common/sign_in'
import { loadUserInfo } from '../../../components/signed_in_user'
import { Lifecycle } from '../../../framework/action'
import { type Context, effectOf } from '../../../framework/component'
import { UserAction } from './action'
import type { UserState } from './state'

export const buildEffect = effectOf<UserState>((on, once) => {
  on(Lifecycle.changedDependencies, _onInit)
  on(UserAction.getCompany, _onInit)
  on(UserAction.expensesTap, toExpenses)
  on(UserAction.passwordTap, toEditPassword)
  once(UserAction.logout, _onLogout)
})

function _onInit(context: Context<UserState>) {
  const { userInfo, company, loader } = context.state
  if (userInfo && company) return
  return loader.run(() => Promise.all([loadUserInfo(context), company ?? _onGetCompany(context)]))
}

async function _onGetCompany(context: Context<UserState>) {
  const company = await getCompany(context)
  if (company) void context.dispatch(UserAction.changeCompany(company))
}

/** Without an answer the user stays signed in, here as on the server, and may try again. */
async function _onLogout(context: Context<UserState>) {
  if (await loginOut(context)) endSignIn()
}
