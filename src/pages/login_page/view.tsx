import { toMain, toRegister } from '../../common/routes'
import { PasswordField, UserNameField } from '../../components/sign_in_card/account_fields'
import { SignInCard, Welcome } from '../../components/sign_in_card/sign_in_card'
import type { ViewProps } from '../../framework/component'
import { LinkButton } from '../../toolkit/controls/button'
import { LoginAction } from './action'
import type { LoginState } from './state'

export function LoginView({ state, dispatch, context }: ViewProps<LoginState>) {
  const { formKey, isBusy, nameFocusNode, pwdFocusNode } = state

  function submit() {
    if (!isBusy && formKey.validate()) void dispatch(LoginAction.login(formKey.save()))
  }

  async function resetPassword() {
    if (await context.navigator.push('forget_password')) toMain(context)
  }

  const links = (
    <>
      <LinkButton onClick={() => toRegister(context)}>去注册</LinkButton>
      <LinkButton onClick={resetPassword}>忘记密码?</LinkButton>
    </>
  )
  return (
    <SignInCard formKey={formKey} submitText="提交" busy={isBusy && '登录中...'} onSubmit={submit} links={links}>
      <Welcome />
      <UserNameField name="userName" focusNode={nameFocusNode} next={pwdFocusNode} />
      <PasswordField name="password" autoComplete="current-password" focusNode={pwdFocusNode} onDone={submit} />
    </SignInCard>
  )
}
