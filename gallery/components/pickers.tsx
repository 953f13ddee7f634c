import { buildScaffoldPage } from '../../src/components/common_detail_edit/page_frame'
import { CommonSelect } from '../../src/components/common_select/common_select'
import { DateField } from '../../src/components/date_picker/date_field'
import { DateTimePicker } from '../../src/components/date_picker/date_time_picker'
import { FormBuilderLinkagePicker } from '../../src/components/form_builder/linkage_picker'
import { actions, actionType } from '../../src/framework/action'
import { page, reducerOf, type ViewProps } from '../../src/framework/component'
import { textOf } from '../../src/service/form'
import { Button } from '../../src/toolkit/controls/button'
import { required } from '../../src/toolkit/form/checks'
import { Form } from '../../src/toolkit/form/form'
import { FormField } from '../../src/toolkit/form/form_field'
import { FormKey } from '../../src/toolkit/form/form_key'
import { stage } from '../stage'

const initState = () => ({
  formKey: new FormKey(),
  dateTime: new Date(2020, 5, 7, 14, 5),
  contact: undefined as string | undefined,
  sent: '',
})
type State = Readonly<ReturnType<typeof initState>>

const Act = actions('GalleryAction', { time: actionType<Date>(), contact: actionType<string>(), send: actionType() })

const industries = [
  {
    label: '制造业',
    value: 1,
    children: [
      { label: '电子', value: 11, children: [] },
      { label: '其他', children: [{ label: '玩具', value: 121 }] },
    ],
  },
  { label: '批发业', value: '2' },
]

const levels = ['重点客户', '普通客户'].map((label, index) => ({ label, value: index }))
const contacts = Array.from({ length: 30 }, (_, index) => ({ label: `联系人${index + 1}`, value: `${index + 1}` }))

function PickersView({ state, dispatch, context }: ViewProps<State>) {
  const { formKey, dateTime, contact, sent } = state
  const child = (
    <Form formKey={formKey} initial={{ founded: '2024-01-31', begin: new Date(2024, 2, 5, 8, 30), industry: [1, 11] }}>
      <div style={{ padding: 16 }}>
        <FormField name="founded" label="成立日期" checks={[required('请选择成立日期')]}>
          <DateField />
        </FormField>
        <FormField name="industry" label="行业">
          <FormBuilderLinkagePicker hintText="请选择行业" showTexts={industries} />
        </FormField>
        <FormField name="level" label="级别" checks={[required('请选择级别')]}>
          <CommonSelect options={levels} hintText="选择级别" />
        </FormField>
        <FormField name="begin" label="开始时间">
          <DateField precision="minute" />
        </FormField>
        <CommonSelect
          options={contacts}
          value={contact}
          onChange={(value) => dispatch(Act.contact(value))}
          labelText="联系人选择"
          hintText="联系人选择"
        />
        <DateTimePicker dateTime={dateTime} showTime onChanged={(time) => dispatch(Act.time(time))} />
        <br />
        <Button onClick={() => formKey.validate() && dispatch(Act.send())}>提交</Button>
        <output>{sent}</output>
      </div>
    </Form>
  )
  return buildScaffoldPage({ context, title: '选择', child })
}

const PickersPage = page({
  initState,
  buildReducer: reducerOf<State>((on, put) => {
    on(Act.time, put('dateTime'))
    on(Act.contact, put('contact'))
    on(Act.send, ({ formKey }) => ({ sent: textOf(formKey.values) }))
  }),
  buildView: PickersView,
})

export default stage(PickersPage)
