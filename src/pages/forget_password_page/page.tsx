import { forgetPassword } from '../../api/login'
import { askOnceTyped } from '../../common/pressed_twice'
import { showToastMessage } from '../../common/toast'
import { PageFrame } from '../../components/common_detail_edit/page_frame'
import { SendCodeComponent, SendCodeConnector, sendCodeFields } from '../../components/send_code/component'
import { PasswordField, UserNameField } from '../../components/sign_in_card/account_fields'
import { SignInCard } from '../../components/sign_in_card/sign_in_card'
import { actions, actionType, Lifecycle } from '../../framework/action'
import { type Context, effectOf, page, slotsOf, type ViewProps } from '../../framework/component'
import { Slot, useBusy } from '../../framework/view'
import { FormKey } from '../../toolkit/form/form_key'

const ForgetPasswordAction = actions('ForgetPasswordAction', { submit: actionType() })

const initState = () => ({
  formKey: new FormKey<{ readonly userName: string; readonly password: string }>(),
  ...sendCodeFields(),
})

type ForgetPasswordState = Readonly<ReturnType<typeof initState>>

const { slot } = slotsOf<ForgetPasswordState>()
const slots = { send_code: slot(SendCodeComponent, SendCodeConnector('forgetPassword')) }

export const ForgetPasswordPage = page({
  initState,
  buildEffect: effectOf<ForgetPasswordState>((on, once) => {
    on(Lifecycle.init, (context) => askOnceTyped(context, ForgetPasswordAction.submit))
    once(ForgetPasswordAction.submit, _onSubmit)
  }),
  buildView: ForgetPasswordView,
  slots,
})

/** Closes with true when the new password holds and the user is signed in. */
async function _onSubmit(context: Context<ForgetPasswordState>) {
  const { formKey, phoneEditController, codeEditController } = context.state
  const { userName, password } = formKey.values
  const [mobile, captcha] = [phoneEditController.text, codeEditController.text]
  if (!(await forgetPassword(context, userName, mobile, password, captcha))) return
  if (context.isOpen) context.navigator.close(true)
  else showToastMessage('密码已重置，请用新密码登录')
}

function ForgetPasswordView({ state, dispatch, context }: ViewProps<ForgetPasswordState>) {
  const { formKey } = state
  const isBusy = useBusy(ForgetPasswordAction.submit)

  function reset() {
    if (!formKey.validate()) return
    if (!state.codeEditController.text) return showToastMessage('请填写验证码')
    void dispatch(ForgetPasswordAction.submit())
  }

  return (
    <PageFrame context={context} title="忘记密码">
      <SignInCard formKey={formKey} submitText="重置密码" busy={isBusy && '重置中...'} onSubmit={reset}>
        <UserNameField label="用户名" name="userName" />
        <Slot of={slots.send_code} />
        <PasswordField label="密码" autoComplete="new-password" name="password" />
      </SignInCard>
    </PageFrame>
  )
}
