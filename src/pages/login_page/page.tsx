import { login } from '../../api/login'
import { submitting } from '../../common/answers'
import { toDashboard, toMain, toRegister } from '../../common/routes'
import { showToastMessage } from '../../common/toast'
import { PasswordField, UserNameField } from '../../components/sign_in_card/account_fields'
import { SignInCard, Welcome } from '../../components/sign_in_card/sign_in_card'
import { actions, actionType } from '../../framework/action'
import { type Context, effectOf, page, reducerOf, type ViewProps } from '../../framework/component'
import { LinkButton } from '../../toolkit/controls/button'
import { FocusNode } from '../../toolkit/form/focus_node'
import { FormKey } from '../../toolkit/form/form_key'

interface Account {
  readonly userName: string
  readonly password: string
}

const LoginAction = actions('LoginAction', { login: actionType<Account>(), changeBusy: actionType<boolean>() })

const initState = () => ({
  /** A sign-in is under way. */
  isBusy: false,
  formKey: new FormKey<Account>(),
  nameFocusNode: new FocusNode(),
  pwdFocusNode: new FocusNode(),
})

type LoginState = Readonly<ReturnType<typeof initState>>

export const LoginPage = page({
  initState,
  buildEffect: effectOf<LoginState>((on) =>
    on(LoginAction.login, submitting('isBusy', LoginAction.changeBusy, _onLogin)),
  ),
  buildReducer: reducerOf<LoginState>((on, put) => on(LoginAction.changeBusy, put('isBusy'))),
  buildView: LoginView,
})

async function _onLogin(context: Context<LoginState>, { userName, password }: Account) {
  const message = await login(context, userName, password, '')
  if (!message) return toDashboard(context)
  showToastMessage(message)
}

function LoginView({ state, dispatch, context }: ViewProps<LoginState>) {
  const { formKey, isBusy, nameFocusNode, pwdFocusNode } = state

  function submit() {
    if (!isBusy && formKey.validate()) void dispatch(LoginAction.login(formKey.values))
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
