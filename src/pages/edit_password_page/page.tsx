import { saveUserProfile } from '../../api/logined_info'
import { showAnswer } from '../../common/answers'
import { buildScaffoldPage } from '../../components/common_detail_edit/page_frame'
import { actions, actionType } from '../../framework/action'
import { type Context, effectOf, page, type ViewProps } from '../../framework/component'
import { useBusy } from '../../framework/view'
import { Button } from '../../toolkit/controls/button'
import { required } from '../../toolkit/form/checks'
import { FocusNode } from '../../toolkit/form/focus_node'
import { Form } from '../../toolkit/form/form'
import { FormField } from '../../toolkit/form/form_field'
import { FormKey } from '../../toolkit/form/form_key'
import { TextField } from '../../toolkit/form/text_field'
import styles from './view.module.css'

interface Passwords {
  readonly oldPassword: string
  readonly password: string
}

const EditPasswordAction = actions('EditPasswordAction', { submit: actionType() })

const initState = () => ({
  formKey: new FormKey<Passwords>(),
  oldPswFocusNode: new FocusNode(),
  pswFocusNode: new FocusNode(),
})

type EditPasswordState = Readonly<ReturnType<typeof initState>>

export const EditPasswordPage = page({
  initState,
  buildEffect: effectOf<EditPasswordState>((_, once) => once(EditPasswordAction.submit, _onSubmit)),
  buildView: EditPasswordView,
})

/** Any answer closes the screen, one that refuses too. */
async function _onSubmit(context: Context<EditPasswordState>) {
  const answer = await saveUserProfile(context, { ...context.state.formKey.values, updateType: 'password' })
  if (answer) context.navigator.close()
  showAnswer(answer)
}

function EditPasswordView({ state, dispatch, context }: ViewProps<EditPasswordState>) {
  const { formKey, oldPswFocusNode, pswFocusNode } = state

  function _onSubmit() {
    if (formKey.validate()) void dispatch(EditPasswordAction.submit())
  }

  const child = (
    <Form formKey={formKey} className={styles.form}>
      <FormField name="oldPassword" label="原密码" checks={[required('请输入原密码')]}>
        <TextField
          type="password"
          placeholder="请输入原密码"
          autoComplete="current-password"
          focusNode={oldPswFocusNode}
          next={pswFocusNode}
        />
      </FormField>
      <FormField name="password" label="新密码" checks={[required('请输入新密码')]}>
        <TextField
          type="password"
          placeholder="请输入新密码"
          autoComplete="new-password"
          focusNode={pswFocusNode}
          onDone={_onSubmit}
        />
      </FormField>
      <Button onClick={_onSubmit} busy={useBusy(EditPasswordAction.submit) && '提交中...'} shape="rounded">
        提交
      </Button>
    </Form>
  )
  return buildScaffoldPage({ context, title: '修改密码', child })
}
