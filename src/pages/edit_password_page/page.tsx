import type { ComponentProps } from 'react'
import { saveUserProfile } from '../../api/logined_info'
import { showAnswer } from '../../common/answers'
import { formPage } from '../../components/form_page/form_page'
import type { Context } from '../../framework/component'
import { isMap } from '../../model/record'
import { messageOf } from '../../model/status_code'
import { lateAnswer } from '../../service/request'
import { required } from '../../toolkit/form/checks'
import { FormField } from '../../toolkit/form/form_field'
import { TextField } from '../../toolkit/form/text_field'

/** The forms of which a try had no answer. */
const doubtful = new WeakSet<Context>()

export const EditPasswordPage = formPage('EditPassword', {
  title: '修改密码',
  busy: '提交中...',
  fields: (_, __, submit) => [
    passwordField('oldPassword', '原密码', { autoComplete: 'current-password' }),
    passwordField('password', '新密码', { autoComplete: 'new-password', onDone: submit }),
  ],
  overlay: false,
  // No list shows a password: only a late answer tells that it has been changed.
  traces: { list: async () => ({ lists: [] }), isSent: () => false, stored: '上次修改已成功，原密码已更改' },
  async save(context, passwords, { once }) {
    if (lateAnswer(context)) doubtful.add(context)
    const answer = await once(passwords, () => saveUserProfile(context, { ...passwords, updateType: 'password' }))
    // The old password is wrong, too, when it has been changed already.
    const isDoubtful = doubtful.has(context) && isMap(answer) && answer.status === 'error'
    return isDoubtful ? `${messageOf(answer) || '请重试！'}（上次修改可能已成功）` : answer
  },
  saved: showAnswer,
})

/** Blanks at the ends belong to a password. */
const passwordField = (name: string, label: string, keys: ComponentProps<typeof TextField>) => (
  <FormField key={name} name={name} label={label} checks={[required(`请输入${label}`)]}>
    <TextField type="password" placeholder={`请输入${label}`} {...keys} />
  </FormField>
)
