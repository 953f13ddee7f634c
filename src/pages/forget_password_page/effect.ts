import { forgetPassword } from '../../api/login'
import { showToastMessage } from '../../common/toast'
import { type Context, effectOf } from '../../framework/component'
import { ForgetPasswordAction } from './action'
import type { ForgetPasswordState } from './state'

export const buildEffect = effectOf<ForgetPasswordState>((_, once) => once(ForgetPasswordAction.submit, _onSubmit))

/** Closes with true when the new password holds and the user is signed in. */
async function _onSubmit(context: Context<ForgetPasswordState>) {
  const { nameEditController, phoneEditController, pswEditController, codeEditController } = context.state
  const controllers = [nameEditController, phoneEditController, pswEditController, codeEditController]
  const [userName, mobile, password, captcha] = controllers.map(({ text }) => text)
  if (!userName || !mobile || !password || !captcha) return
  if (!(await forgetPassword(context, userName, mobile, password, captcha))) return
  if (context.isOpen) context.navigator.close(true)
  else showToastMessage('密码已重置，请用新密码登录')
}
