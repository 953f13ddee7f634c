import type { ComponentProps } from 'react'
import { saveUserProfile } from '../../api/logined_info'
import { showAnswer } from '../../common/answers'
import { formPage } from '../../components/form_page/form_page'
import { required } from '../../toolkit/form/checks'
import { FocusNode } from '../../toolkit/form/focus_node'
import { FormField } from '../../toolkit/form/form_field'
import { TextField } from '../../toolkit/form/text_field'

const newPassword = new FocusNode()

export const EditPasswordPage = formPage('EditPassword', {
  title: '修改密码',
  busy: '提交中...',
  fields: (_, __, submit) => [
    passwordField('oldPassword', '原密码', { autoComplete: 'current-password', next: newPassword }),
    passwordField('password', '新密码', { autoComplete: 'new-password', focusNode: newPassword, onDone: submit }),
  ],
  overlay: false,
  save: (context, passwords) => saveUserProfile(context, { ...passwords, updateType: 'password' }),
  saved: showAnswer,
})

/** Blanks at the ends belong to a password. */
const passwordField = (name: string, label: string, keys: ComponentProps<typeof TextField>) => (
  <FormField key={name} name={name} label={label} checks={[required(`请输入${label}`)]}>
    <TextField type="password" placeholder={`请输入${label}`} {...keys} />
  </FormField>
)
