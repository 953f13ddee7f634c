import { buildScaffoldPage } from '../../components/common_detail_edit/page_frame'
import type { ViewProps } from '../../framework/component'
import { Button } from '../../toolkit/controls/button'
import { required } from '../../toolkit/form/checks'
import { Form } from '../../toolkit/form/form'
import { FormField } from '../../toolkit/form/form_field'
import { TextField } from '../../toolkit/form/text_field'
import { EditPasswordAction } from './action'
import type { EditPasswordState } from './state'
import styles from './view.module.css'

export function EditPasswordView({ state, dispatch, context }: ViewProps<EditPasswordState>) {
  const { formKey, isBusy, oldPswFocusNode, pswFocusNode } = state

  function _onSubmit() {
    if (!isBusy && formKey.validate()) void dispatch(EditPasswordAction.submit(formKey.save()))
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
      <Button onClick={_onSubmit} busy={isBusy && '提交中...'} shape="rounded">
        提交
      </Button>
    </Form>
  )
  return buildScaffoldPage({ context, title: '修改密码', child })
}
