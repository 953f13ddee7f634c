import { login } from '../../api/login'
import { toDashboard, toMain, toRegister } from '../../common/routes'
import { showToastMessage } from '../../common/toast'
import { PasswordField, UserNameField } from '../../components/sign_in_card/account_fields'
import { WelcomeCard } from '../../components/sign_in_card/sign_in_card'
import { actions, actionType } from '../../framework/action'
import { type Context, effectOf, page, type ViewProps } from '../../framework/component'
import { useBusy } from '../../framework/view'
import { LinkButton } from '../../toolkit/controls/button'
import { FormKey } from '../../toolkit/form/form_key'

interface Account {
  readonly userName: string
  readonly password: string
}

const LoginAction = actions('LoginAction', { login: actionType() })

const initState = () => ({ formKey: new FormKey<Account>() })

type LoginState = Readonly<ReturnType<typeof initState>>

export const LoginPage = page({
  initState,
  buildEffect: effectOf<LoginState>((_, once) => once(LoginAction.login, _onLogin)),
  buildView: LoginView,
})

async function _onLogin(context: Context<LoginState>) {
  const { userName, password } = context.state.formKey.values
  const message = await login(context, userName, password, '')
  if (message) showToastMessage(message)
  else if (context.isShown) return toDashboard(context)
}

function LoginView({ state: { formKey }, dispatch, context }: ViewProps<LoginState>) {
  function submit() {
    if (formKey.validate()) void dispatch(LoginAction.login())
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
    <WelcomeCard
      formKey={formKey}
      submitText="提交"
      busy={useBusy(LoginAction.login) && '登录中...'}
      onSubmit={submit}
      links={links}
    >
      <UserNameField name="userName" />
      <PasswordField name="password" autoComplete="current-password" onDone={submit} />
    </WelcomeCard>
  )
}
