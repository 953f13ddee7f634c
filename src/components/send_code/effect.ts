import { sendCode } from '../../api/login'
import { showSnackBarMessage } from '../../common/alerts'
import { type Context, effectOf } from '../../framework/component'
import type { StatusCode } from '../../model/status_code'
import { SendCodeAction } from './action'
import { isMobile, type SendCodeState } from './state'

export const buildEffect = effectOf<SendCodeState>((on) => on(SendCodeAction.sendCode, _onSendCode))

async function _onSendCode(context: Context<SendCodeState>) {
  const { phoneEditController, codeType } = context.state
  const mobile = phoneEditController.text
  const message = isMobile(mobile) ? messageOf(await sendCode(context, mobile, codeType)) : '请输入正确手机号'
  showSnackBarMessage(message, context)
}

function messageOf(answer?: StatusCode): string {
  if (!answer) return '发送验证码出错，请待会重试！'
  return answer.status === 'success' ? '发送验证码成功，请注意查收！' : answer.message || '请重试！'
}
