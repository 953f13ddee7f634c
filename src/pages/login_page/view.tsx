import logo from '../../components/pictures/images/login_logo.svg'
import { toMain, toRegister } from '../../common/routes'
import type { ViewProps } from '../../framework/component'
import { Button, LinkButton } from '../../toolkit/controls/button'
import { required } from '../../toolkit/form/checks'
import { Form } from '../../toolkit/form/form'
import { FormField } from '../../toolkit/form/form_field'
import { TextField } from '../../toolkit/form/text_field'
import { LoginActionCreator } from './action'
import type { LoginState } from './state'
import styles from './view.module.css'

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

  return (
    <Form formKey={formKey} className={styles.form}>
      <img src={logo} alt="" />
      <h1>Hello!</h1>
      <p>欢迎使用VelmoroCRM，{'\n'}专业数据管家，让您客户无忧！</p>
      <FormField name="userName" checks={[required('请输入用户名')]}>
        <TextField
          placeholder="用户名"
          autoComplete="username"
          autoCapitalize="none"
          focusNode={nameFocusNode}
          next={pwdFocusNode}
        />
      </FormField>
      <FormField name="password" checks={[required('请输入密码')]}>
        <TextField
          type="password"
          placeholder="密码"
          autoComplete="current-password"
          focusNode={pwdFocusNode}
          onDone={submit}
        />
      </FormField>
      <Button onClick={submit} busy={isLogin && '登录中...'}>
        提交
      </Button>
      <footer>
        <LinkButton onClick={() => toRegister(context)}>去注册</LinkButton>
        <LinkButton onClick={resetPassword}>忘记密码?</LinkButton>
      </footer>
    </Form>
  )
}
