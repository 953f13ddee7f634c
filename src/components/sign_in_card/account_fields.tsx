import type { ComponentProps } from 'react'
import { required } from '../../toolkit/form/checks'
import type { FocusNode } from '../../toolkit/form/focus_node'
import { FormField } from '../../toolkit/form/form_field'
import { TextField } from '../../toolkit/form/text_field'

interface Props extends Pick<ComponentProps<typeof FormField>, 'name' | 'controller' | 'label'> {
  readonly focusNode: FocusNode
  readonly next?: FocusNode
}

export const UserNameField = ({ focusNode, next, ...field }: Props) => (
  <FormField {...field} checks={[required('请输入用户名')]}>
    <TextField placeholder="用户名" autoComplete="username" autoCapitalize="none" focusNode={focusNode} next={next} />
  </FormField>
)

export const NewPasswordField = ({ focusNode, ...field }: Props) => (
  <FormField {...field} label="密码" checks={[required('请输入密码')]}>
    <TextField type="password" placeholder="密码" autoComplete="new-password" focusNode={focusNode} />
  </FormField>
)
