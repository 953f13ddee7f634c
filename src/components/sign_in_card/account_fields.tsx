import type { ComponentProps } from 'react'
import { required } from '../../toolkit/form/checks'
import { FormField } from '../../toolkit/form/form_field'
import { TextField } from '../../toolkit/form/text_field'

type Text = ComponentProps<typeof TextField>
type Props = Pick<ComponentProps<typeof FormField>, 'name' | 'label'>

export const UserNameField = (field: Props) => (
  <FormField {...field} checks={[required('请输入用户名')]}>
    <TextField placeholder="用户名" autoComplete="username" autoCapitalize="none" />
  </FormField>
)

/** `autoComplete` tells the browser whether to fill in the password or to keep a new one. */
export const PasswordField = ({ onDone, autoComplete, ...field }: Props & Pick<Text, 'onDone' | 'autoComplete'>) => (
  <FormField {...field} checks={[required('请输入密码')]}>
    <TextField type="password" placeholder="密码" autoComplete={autoComplete} onDone={onDone} />
  </FormField>
)
