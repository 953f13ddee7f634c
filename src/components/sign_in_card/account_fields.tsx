import type { ComponentProps } from 'react'
import { required } from '../../toolkit/form/checks'
import { FormField } from '../../toolkit/form/form_field'
import { TextField } from '../../toolkit/form/text_field'

type Text = ComponentProps<typeof TextField>
type Props = Pick<ComponentProps<typeof FormField>, 'name' | 'controller' | 'label'> & Pick<Text, 'focusNode'>

export const UserNameField = ({ focusNode, next, ...field }: Props & Pick<Text, 'next'>) => (
  <FormField {...field} checks={[required('请输入用户名')]}>
    <TextField placeholder="用户名" autoComplete="username" autoCapitalize="none" focusNode={focusNode} next={next} />
  </FormField>
)

/** `autoComplete` tells the browser whether to fill in the password or to keep a new one. */
export const PasswordField = ({
  focusNode,
  onDone,
  autoComplete,
  ...field
}: Props & Pick<Text, 'onDone' | 'autoComplete'>) => (
  <FormField {...field} checks={[required('请输入密码')]}>
    <TextField type="password" placeholder="密码" autoComplete={autoComplete} focusNode={focusNode} onDone={onDone} />
  </FormField>
)
