import { getProductSpecs, noAnswer, register } from '../../api/login'
import { askOnceTyped } from '../../common/pressed_twice'
import { toLoadUrl, toLogin, toMain } from '../../common/routes'
import { settings } from '../../common/settings'
import { showToastMessage } from '../../common/toast'
import { CommonSelect } from '../../components/common_select/common_select'
import { SendCodeComponent, SendCodeConnector, sendCodeFields } from '../../components/send_code/component'
import { PasswordField, UserNameField } from '../../components/sign_in_card/account_fields'
import { WelcomeCard } from '../../components/sign_in_card/sign_in_card'
import { actions, actionType, Lifecycle } from '../../framework/action'
import { type Context, effectOf, page, reducerOf, slotsOf, type ViewProps } from '../../framework/component'
import { Slot, useBusy } from '../../framework/view'
import type { ProductSpec } from '../../model/product_spec'
import { withoutNothing } from '../../service/form'
import { LinkButton } from '../../toolkit/controls/button'
import { Checkbox } from '../../toolkit/controls/choice'
import { required } from '../../toolkit/form/checks'
import { FormField } from '../../toolkit/form/form_field'
import { FormKey } from '../../toolkit/form/form_key'
import styles from './page.module.css'

interface Editions {
  readonly lists: readonly ProductSpec[]
  /** The `value` of the one that the server proposes. */
  readonly select: unknown
}

const RegisterAction = actions('RegisterAction', {
  register: actionType(),
  changeEditions: actionType<Editions>(),
  changeConsent: actionType<boolean>(),
  changeDoubt: actionType<boolean>(),
})

const initState = () => ({
  formKey: new FormKey(),
  /** The editions to choose from, and the one that the server proposes. */
  lists: [] as readonly ProductSpec[],
  selectedSpecId: 0,
  ...sendCodeFields(),
  isPrivacyChecked: true,
  /** A try had no answer. */
  isDoubtful: false,
})

type RegisterState = Readonly<ReturnType<typeof initState>>

const { slot } = slotsOf<RegisterState>()
const slots = { send_code: slot(SendCodeComponent, SendCodeConnector('')) }

export const RegisterPage = page({
  initState,
  buildEffect: effectOf<RegisterState>((on, once) => {
    on(Lifecycle.init, (context) => askOnceTyped(context, RegisterAction.register))
    on(Lifecycle.changedDependencies, _onInit)
    on(Lifecycle.uncovered, _onInit)
    once(RegisterAction.register, _onRegister)
  }),
  buildReducer: reducerOf<RegisterState>((on, put) => {
    on(RegisterAction.changeEditions, (_, { lists, select }) => ({ lists, selectedSpecId: Number(select) }))
    on(RegisterAction.changeConsent, put('isPrivacyChecked'))
    on(RegisterAction.changeDoubt, put('isDoubtful'))
  }),
  buildView: RegisterView,
  slots,
})

/** Without a proposal the user must choose. */
const hasProposal = ({ lists, selectedSpecId }: RegisterState) => lists.some(({ value }) => value === selectedSpecId)

async function _onInit(context: Context<RegisterState>) {
  if (context.state.lists.length > 0) return
  const editions = await getProductSpecs()
  if (editions) void context.dispatch(RegisterAction.changeEditions(editions))
}

async function _onRegister(context: Context<RegisterState>) {
  await _onInit(context)
  const { lists, selectedSpecId, formKey, phoneEditController, codeEditController } = context.state
  const values = { ...formKey.values, captcha: codeEditController.text, mobile: phoneEditController.text }
  const spec_id = formKey.values.spec_id ?? (hasProposal(context.state) ? selectedSpecId : undefined)
  // The editions have come only now, and with them the field to choose one.
  if (lists.length > 0 && spec_id === undefined) return showToastMessage('请选择版本')

  const fields = Object.entries(withoutNothing({ ...values, spec_id })).map(([name, value]) => [name, String(value)])
  const message = await register(context, Object.fromEntries(fields))
  if (message === noAnswer) void context.dispatch(RegisterAction.changeDoubt(true))
  // A name is taken, too, when the first try has arrived.
  const mayBeDone = context.state.isDoubtful && message !== noAnswer
  if (message) showToastMessage(mayBeDone ? `${message}（上次注册可能已成功，请直接登录）` : message)
  else if (context.isOpen) return toMain(context)
  else showToastMessage('注册成功，请登录')
}

function RegisterView({ state, dispatch, context }: ViewProps<RegisterState>) {
  const { formKey, lists, isPrivacyChecked } = state

  function register() {
    if (!formKey.validate()) return
    if (!state.codeEditController.text) return showToastMessage('请填写验证码')
    if (!isPrivacyChecked) return showToastMessage('请勾选隐私政策')
    void dispatch(RegisterAction.register())
  }

  return (
    <WelcomeCard
      formKey={formKey}
      submitText="注册"
      busy={useBusy(RegisterAction.register) && '注册中...'}
      onSubmit={register}
      links={<LinkButton onClick={() => toLogin(context)}>去登录</LinkButton>}
    >
      {lists.length > 0 && !hasProposal(state) && (
        <FormField name="spec_id" checks={[required('请选择版本')]}>
          <CommonSelect labelText="版本" hintText="请选择版本" options={lists} />
        </FormField>
      )}
      <UserNameField label="用户名" name="user_name" />
      <Slot of={slots.send_code} />
      <PasswordField label="密码" autoComplete="new-password" name="password" />
      <div className={styles.consent}>
        <Checkbox value={isPrivacyChecked} onChange={(isChecked) => dispatch(RegisterAction.changeConsent(isChecked))}>
          我已阅读并同意
        </Checkbox>
        <LinkButton onClick={() => toLoadUrl(context, { title: '隐私政策', url: settings.privacyUrl })}>
          《隐私政策》
        </LinkButton>
      </div>
    </WelcomeCard>
  )
}
