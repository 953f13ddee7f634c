import { toMain, toRegister } from '../../common/routes'
import { PasswordField, UserNameField } from '../../components/sign_in_card/account_fields'
import { SignInCard, Welcome } from '../../components/sign_in_card/sign_in_card'
import type { ViewProps } from '../../framework/component'
import { LinkButton } from '../../toolkit/controls/button'
import { LoginActionCreator } from './action'
import type { LoginState } from './state'

export function LoginView({ state, dispatch, context }: ViewProps<LoginState>) {
  const { formKey, isLogin, nameFocusNode, pwdFocusNode } = state

  function submit() {
    if (isLogin || !formKey.validate()) return
    const { userName, password } = formKey.save()
    void dispatch(LoginActionCreator.onChangeInfo(userName, password))
    void dispatch(LoginActionCreator.onLogin())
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
    <SignInCard formKey={formKey} submitText="提交" busy={isLogin && '登录中...'} onSubmit={submit} links={links}>
      <Welcome />
      <UserNameField name="userName" focusNode={nameFocusNode} next={pwdFocusNode} />
      <PasswordField name="password" autoComplete="current-password" focusNode={pwdFocusNode} onDone={submit} />
    </SignInCard>
  )
}
