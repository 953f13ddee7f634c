import { getProductSpecs, register } from '../../api/login'
import { submitting } from '../../common/answers'
import { toMain } from '../../common/routes'
import { showToastMessage } from '../../common/toast'
import { Lifecycle } from '../../framework/action'
import { type Context, effectOf } from '../../framework/component'
import type { JsonMap } from '../../model/record'
import { withoutNothing } from '../../service/form'
import { RegisterAction } from './action'
import { hasProposal, type RegisterState } from './state'

export const buildEffect = effectOf<RegisterState>((on) => {
  on(Lifecycle.changedDependencies, _onInit)
  on(Lifecycle.uncovered, _onInit)
  on(RegisterAction.register, submitting('isBusy', RegisterAction.changeBusy, _onRegister))
})

async function _onInit(context: Context<RegisterState>) {
  if (context.state.lists.length > 0) return
  const editions = await getProductSpecs()
  if (editions) void context.dispatch(RegisterAction.changeState(editions))
}

async function _onRegister(context: Context<RegisterState>, values: JsonMap) {
  await _onInit(context)
  const { lists, selectedSpecId } = context.state
  const spec_id = values.spec_id ?? (hasProposal(context.state) ? selectedSpecId : undefined)
  // The editions have come only now, and with them the field to choose one.
  if (lists.length > 0 && spec_id === undefined) return showToastMessage('请选择版本')

  const fields = Object.entries(withoutNothing({ ...values, spec_id })).map(([name, value]) => [name, String(value)])
  const message = await register(context, Object.fromEntries(fields))
  if (!message) return toMain(context)
  showToastMessage(message)
}
