import { customFieldsOf } from '../../demo/custom'
import { buildScaffoldPage } from '../../src/components/common_detail_edit/page_frame'
import { buildFormItem } from '../../src/components/form_builder/form_item'
import { actions, actionType } from '../../src/framework/action'
import { page, reducerOf, type ViewProps } from '../../src/framework/component'
import type { JsonMap } from '../../src/model/record'
import { textOf } from '../../src/service/form'
import { Button } from '../../src/toolkit/controls/button'
import { Checkbox } from '../../src/toolkit/controls/choice'
import { Form } from '../../src/toolkit/form/form'
import { FormKey } from '../../src/toolkit/form/form_key'
import { stage } from '../stage'

// The fields that the sample company adds to a form (`like`), or every kind and oddity that a server may send.
const field = (
  component: string,
  name: string,
  label: unknown,
  componentProps: unknown = [],
  binder: JsonMap = {},
) => ({
  component,
  label,
  componentProps,
  formBinderProps: { name, ...binder },
})
const must = { required: true, requiredMessage: '此项必填' }
const options = [{ label: '甲', value: 1 }, { label: '一个相当长的选项，长到一行之内无论如何都放不下', value: 2 }, {}]

const oddities: readonly JsonMap[] = [
  field('Input', 'code', '编码', { maxLength: '5' }, must),
  field('Url', 'site', '网站', {}, must),
  field('TextArea', 'short', '短文', { maxLength: 10 }, { required: 'true' }),
  field('Select', 'single', '等级', { dataSource: options }, must),
  field('Select', 'several', '标签', { dataSource: options, mode: 'multiple' }, must),
  field('RadioGroup', 'radio', '单选', { dataSource: options }, must),
  field('CheckboxGroup', 'boxes', '多选', { dataSource: 'none' }),
  field('CascaderSelect', 'tree', '地区', { dataSource: [{ label: '华东', value: 1, children: options }] }, must),
  field('Checkbox', 'flag', '含上门安装'),
  field('DatePicker', 'day', '日期', {}, must),
  field('NumberPicker', 'count', '人数', {}, must),
  field('NumberPicker', 'floor', '楼层'),
  field('select', 'unknown', '未知'),
  field('toString', 'unknown', '未知'),
  { component: 'Input', label: '没有名字' },
]

const records: Readonly<Record<string, JsonMap>> = {
  customer: {
    source: '2',
    industry: ['1', '102'],
    area: ['3', '301'],
    scale: '3',
    interests: ['1', '4'],
    foundedOn: new Date(2009, 4, 1),
    website: 'www.example.com',
    email: 'sales@example.com',
    remark: '老客户，每年五月续约。'.repeat(8),
  },
  odd: {
    code: 12345,
    single: '1',
    several: '["2"]',
    radio: '1',
    tree: 1,
    flag: 'false',
    day: '2024-02-29',
    count: '7',
  },
}

const address = new URLSearchParams(location.search)
const like = address.get('like') ?? 'odd'

const initState = () => ({ formKey: new FormKey(), isAway: false, isDisabled: false, sent: '' })
type State = Readonly<ReturnType<typeof initState>>
const Act = actions('Act', { away: actionType<boolean>(), disable: actionType<boolean>(), send: actionType() })

function FormItemsView({ state, dispatch, context }: ViewProps<State>) {
  const { formKey, isAway, isDisabled, sent } = state
  const descriptions = like === 'odd' ? oddities : customFieldsOf(like)
  const child = (
    <div style={{ padding: '8px 16px' }}>
      <Checkbox value={isAway} onChange={(value) => dispatch(Act.away(value))}>
        收起
      </Checkbox>
      <Checkbox value={isDisabled} onChange={(value) => dispatch(Act.disable(value))}>
        只读
      </Checkbox>
      <Form formKey={formKey} initial={address.has('filled') ? records[like] : undefined} disabled={isDisabled}>
        {!isAway && descriptions.map((item) => buildFormItem({ ...item }))}
      </Form>
      <Button onClick={() => formKey.validate() && dispatch(Act.send())}>提交</Button>
      <output style={{ overflowWrap: 'anywhere' }}>{sent}</output>
    </div>
  )
  return buildScaffoldPage({ context, title: '自定义字段', child })
}

export default stage(
  page({
    initState,
    buildReducer: reducerOf<State>((on, put) => {
      on(Act.away, put('isAway'))
      on(Act.disable, put('isDisabled'))
      on(Act.send, ({ formKey }) => ({ sent: textOf(formKey.values) }))
    }),
    buildView: FormItemsView,
  }),
)
