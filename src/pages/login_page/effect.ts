import { login } from '../../api/login'
import { toDashboard } from '../../common/routes'
import { showToastMessage } from '../../common/toast'
import { type Context, effectOf } from '../../framework/component'
import { LoginAction, LoginActionCreator } from './action'
import type { LoginState } from './state'

export const buildEffect = effectOf<LoginState>((on) => on(LoginAction.login, _onLogin))

async function _onLogin(context: Context<LoginState>) {
  const { userName, password, isLogin } = context.state
  if (!userName || !password || isLogin) return
  void context.dispatch(LoginActionCreator.onChangeLogin(true))
  const message = await login(context, userName, password, '')
  if (!message) return toDashboard(context)
  void context.dispatch(LoginActionCreator.onChangeLogin(false))
  showToastMessage(message)
}
