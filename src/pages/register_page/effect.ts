import { getProductSpecs, register } from '../../api/login'
import { toMain } from '../../common/routes'
import { showToastMessage } from '../../common/toast'
import { Lifecycle } from '../../framework/action'
import { type Context, effectOf } from '../../framework/component'
import { withoutNothing } from '../../service/form'
import { RegisterAction } from './action'
import { hasProposal, type RegisterState } from './state'

export const buildEffect = effectOf<RegisterState>((on, once) => {
  on(Lifecycle.changedDependencies, _onInit)
  on(Lifecycle.uncovered, _onInit)
  once(RegisterAction.register, _onRegister)
})

async function _onInit(context: Context<RegisterState>) {
  if (context.state.lists.length > 0) return
  const editions = await getProductSpecs()
  if (editions) void context.dispatch(RegisterAction.changeState(editions))
}

async function _onRegister(context: Context<RegisterState>) {
  await _onInit(context)
  const { lists, selectedSpecId, formKey, phoneEditController, codeEditController } = context.state
  const values = { ...formKey.values, captcha: codeEditController.text, mobile: phoneEditController.text }
  const spec_id = formKey.values.spec_id ?? (hasProposal(context.state) ? selectedSpecId : undefined)
  // The editions have come only now, and with them the field to choose one.
  if (lists.length > 0 && spec_id === undefined) return showToastMessage('请选择版本')

  const fields = Object.entries(withoutNothing({ ...values, spec_id })).map(([name, value]) => [name, String(value)])
  const message = await register(context, Object.fromEntries(fields))
  if (message) showToastMessage(message)
  else if (context.isOpen) return toMain(context)
  else showToastMessage('注册成功，请登录')
}
