import { toLoadUrl, toLogin } from '../../common/routes'
import { settings } from '../../common/settings'
import { showToastMessage } from '../../common/toast'
import { CommonSelect } from '../../components/common_select/common_select'
import { PasswordField, UserNameField } from '../../components/sign_in_card/account_fields'
import { SignInCard, Welcome } from '../../components/sign_in_card/sign_in_card'
import type { ViewProps } from '../../framework/component'
import { Slot, useBusy } from '../../framework/view'
import { LinkButton } from '../../toolkit/controls/button'
import { Checkbox } from '../../toolkit/controls/choice'
import { required } from '../../toolkit/form/checks'
import { FormField } from '../../toolkit/form/form_field'
import { RegisterAction } from './action'
import { slots } from './slots'
import { hasProposal, type RegisterState } from './state'
import styles from './view.module.css'

export function RegisterView({ state, dispatch, context }: ViewProps<RegisterState>) {
  const { formKey, lists, nameFocusNode, phoneFocusNode, pswFocusNode, isPrivacyChecked } = state

  function register() {
    if (!formKey.validate()) return
    if (!state.codeEditController.text) return showToastMessage('请填写验证码')
    if (!isPrivacyChecked) return showToastMessage('请勾选隐私政策')
    void dispatch(RegisterAction.register())
  }

  return (
    <SignInCard
      formKey={formKey}
      submitText="注册"
      busy={useBusy(RegisterAction.register) && '注册中...'}
      onSubmit={register}
      links={<LinkButton onClick={() => toLogin(context)}>去登录</LinkButton>}
    >
      <Welcome />
      {lists.length > 0 && !hasProposal(state) && (
        <FormField name="spec_id" checks={[required('请选择版本')]}>
          <CommonSelect
            labelText="版本"
            hintText="请选择版本"
            options={lists.map(({ label, value }) => ({ label, value }))}
          />
        </FormField>
      )}
      <UserNameField label="用户名" name="user_name" focusNode={nameFocusNode} next={phoneFocusNode} />
      <Slot of={slots.send_code} />
      <PasswordField label="密码" autoComplete="new-password" name="password" focusNode={pswFocusNode} />
      <div className={styles.consent}>
        <Checkbox
          value={isPrivacyChecked}
          onChange={(isChecked) => dispatch(RegisterAction.changeState({ isPrivacyChecked: isChecked }))}
        >
          我已阅读并同意
        </Checkbox>
        <LinkButton onClick={() => toLoadUrl(context, { title: '隐私政策', url: settings.privacyUrl })}>
          《隐私政策》
        </LinkButton>
      </div>
    </SignInCard>
  )
}
