import { login } from '../../api/login'
import { submitting } from '../../common/answers'
import { toDashboard } from '../../common/routes'
import { showToastMessage } from '../../common/toast'
import { type Context, effectOf } from '../../framework/component'
import { type Account, LoginAction } from './action'
import type { LoginState } from './state'

export const buildEffect = effectOf<LoginState>((on) =>
  on(LoginAction.login, submitting('isBusy', LoginAction.changeBusy, _onLogin)),
)

async function _onLogin(context: Context<LoginState>, { userName, password }: Account) {
  const message = await login(context, userName, password, '')
  if (!message) return toDashboard(context)
  showToastMessage(message)
}
