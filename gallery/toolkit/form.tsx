import { useState } from 'react'
import { ZuStepper } from '../../src/components/stepper/zu_stepper'
import { TextController, useWatch } from '../../src/framework/watchable'
import { Button } from '../../src/toolkit/controls/button'
import { Checkbox, CheckboxGroup, RadioGroup } from '../../src/toolkit/controls/choice'
import { email, numeric, pattern, required } from '../../src/toolkit/form/checks'
import { Form } from '../../src/toolkit/form/form'
import { FormField } from '../../src/toolkit/form/form_field'
import { FormKey, trimmed } from '../../src/toolkit/form/form_key'
import { digitsOnly } from '../../src/toolkit/form/text_edit'
import { TextField } from '../../src/toolkit/form/text_field'

const initState = () => ({ formKey: new FormKey(), contact: new TextController() })

const kinds = ['电子发票', '纸质发票'].map((label) => ({ label, value: label }))
const interests = ['价格', '质量', '服务'].map((label, value) => ({ label, value }))
const record = { name: '华东贸易', kind: '电子发票', interests: [1] }

export default function FormPiece() {
  const [state] = useState(initState)
  const [disabled, setDisabled] = useState(false)
  const [sent, setSent] = useState('')
  const { formKey } = state
  const isElectronic = (useWatch(formKey).field('kind')?.value ?? record.kind) === '电子发票'

  function submit() {
    if (formKey.validate()) setSent(JSON.stringify(formKey.values))
  }

  return (
    <main style={{ height: '100%', overflow: 'auto', padding: 16, background: 'var(--sheet)' }}>
      <Checkbox value={disabled} onChange={setDisabled}>
        停用
      </Checkbox>
      <Form formKey={formKey} initial={record} disabled={disabled}>
        <FormField name="name" label="客户名称" checks={[required('请填写客户名称')]} transform={trimmed}>
          <TextField placeholder="请输入客户名称" maxLength={10} />
        </FormField>
        <FormField
          name="mobile"
          label="手机号码"
          checks={[required('请填写手机号码'), numeric('请输入数字'), pattern(/^1\d{10}$/, '请填写正确的手机号码')]}
        >
          <TextField placeholder="请输入手机号码" inputMode="tel" filter={digitsOnly} maxLength={11} />
        </FormField>
        <FormField name="password" checks={[required('请输入密码')]}>
          <TextField type="password" placeholder="密码" onDone={submit} />
        </FormField>
        <FormField name="kind" label="发票性质" checks={[required('请选择发票性质')]}>
          <RadioGroup options={kinds} />
        </FormField>
        {isElectronic && (
          <FormField name="email" label="邮箱账号" checks={[email('邮箱格式不正确')]}>
            <TextField inputMode="email" />
          </FormField>
        )}
        <FormField controller={state.contact} label="联系人">
          <TextField />
        </FormField>
        <FormField name="interests" label="关注" checks={[required('请选择关注')]}>
          <CheckboxGroup options={interests} />
        </FormField>
        <FormField
          name="count"
          label="数量"
          initial={1}
          checks={[(value) => (Number(value) > 5 ? '数量超额' : undefined)]}
        >
          <ZuStepper />
        </FormField>
        <FormField name="remark" label="备注" transform={trimmed}>
          <TextField rows={2} maxLength={200} />
        </FormField>
        <FormField name="consent">
          <Checkbox>我已阅读并同意</Checkbox>
        </FormField>
        <Button onClick={submit}>提交</Button>
      </Form>
      <output style={{ overflowWrap: 'anywhere' }}>{sent}</output>
    </main>
  )
}
