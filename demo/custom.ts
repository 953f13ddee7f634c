import { type Field, type Fields, listOf, textOf } from './form'
import { dayOf } from './time'

type CustomValue = string | number | boolean | readonly string[]
export type CustomValues = Readonly<Record<string, CustomValue>>

interface Option {
  readonly label: string
  readonly value: string
  readonly children?: readonly Option[]
}

/** One field that the company has defined for itself, as the app builds it. */
interface CustomField {
  readonly component: string
  readonly label: string
  readonly placeholder: string
  readonly componentProps: {
    readonly dataSource?: readonly Option[]
    readonly mode?: 'multiple'
    readonly maxLength?: number
  }
  readonly formBinderProps: { readonly name: string; readonly required: boolean; readonly requiredMessage: string }
}

const field = (
  component: string,
  name: string,
  label: string,
  componentProps: CustomField['componentProps'] = {},
  required = false,
): CustomField => ({
  component,
  label,
  placeholder: `请填写${label}`,
  componentProps,
  formBinderProps: { name, required, requiredMessage: `请填写${label}` },
})

const choice = (...labels: string[]) => ({
  dataSource: labels.map((label, index) => ({ label, value: String(index + 1) })),
})

/** Builds a tree of two levels; a leaf's number tells its branch as well: 203 is the third of the second. */
const tree = (branches: Record<string, string>) => ({
  dataSource: Object.entries(branches).map(([label, leaves], branch) => ({
    label,
    value: String(branch + 1),
    children: leaves.split(' ').map((leaf, index) => ({ label: leaf, value: String((branch + 1) * 100 + index + 1) })),
  })),
})

const customFields: Readonly<Record<string, readonly CustomField[]>> = {
  customer: [
    field('Select', 'source', '客户来源', choice('老客户介绍', '展会', '网站咨询', '电话拜访'), true),
    field(
      'IndustrySelect',
      'industry',
      '所属行业',
      tree({ 制造业: '电子 机械 食品', 服务业: '酒店 物业 物流', 公共事业: '学校 医院 园区' }),
    ),
    field(
      'CascaderSelect',
      'area',
      '所在地区',
      tree({ 浙江: '杭州 宁波 嘉兴', 江苏: '南京 苏州 无锡', 上海: '浦东 闵行 徐汇' }),
    ),
    field('RadioGroup', 'scale', '公司规模', choice('50人以下', '50至200人', '200人以上')),
    field('CheckboxGroup', 'interests', '关注产品', choice('门禁', '监控', '传感', '照明')),
    field('Select', 'channels', '采购方式', { ...choice('公开招标', '框架协议', '直接采购'), mode: 'multiple' }),
    field('NumberPicker', 'branches', '分支机构'),
    field('Checkbox', 'visited', '已参观展厅'),
    field('DatePicker', 'foundedOn', '成立日期'),
    field('Url', 'website', '公司网址'),
    field('Email', 'email', '公司邮箱'),
    field('TextArea', 'remark', '备注', { maxLength: 200 }),
  ],
  contact: [
    field('Input', 'position', '职位', { maxLength: 20 }),
    field('RadioGroup', 'gender', '性别', choice('男', '女')),
    field('DatePicker', 'birthday', '生日'),
    field('Email', 'email', '邮箱'),
  ],
  contract: [
    field('Select', 'payment', '付款方式', choice('一次付清', '分两期', '按月支付'), true),
    field('Checkbox', 'installs', '含上门安装'),
    field('CheckboxGroup', 'services', '附加服务', choice('人员培训', '延长质保', '驻场维护')),
    field('DatePicker', 'acceptedOn', '验收日期'),
    field('TextArea', 'terms', '补充条款', { maxLength: 200 }),
    field('Upload', 'contractFile', '附件'),
  ],
  sales: [
    field('Select', 'shipping', '运输方式', choice('快递', '物流专线', '自提')),
    field('Input', 'address', '收货地址', { maxLength: 50 }),
    field('CheckboxGroup', 'packing', '包装要求', choice('防潮', '木箱', '贴客户标签')),
    field('DatePicker', 'installOn', '安装日期'),
    field('Url', 'drawing', '图纸地址'),
    field('TextArea', 'remark', '备注', { maxLength: 100 }),
    field('Editor', 'manual', '图文说明'),
  ],
}

export const customFieldsOf = (module: string) => (Object.hasOwn(customFields, module) ? customFields[module] : [])

/**
 * Reads the company's own fields of a form. A field that is not sent has been emptied, unless the form sent none at all
 * or cannot show it: then it keeps its value.
 */
export function readCustom(module: string, fields: Fields, known: CustomValues = {}): CustomValues {
  const own = customFieldsOf(module).filter(({ component }) => component !== 'Upload')
  if (!own.some(({ formBinderProps: { name } }) => Object.hasOwn(fields, name))) return known
  const values: Record<string, CustomValue> = {}
  for (const field of own) {
    const { name } = field.formBinderProps
    const value = field.component === 'Editor' ? (known[name] ?? '') : readValue(field, fields[name])
    if (value !== '') values[name] = value
  }
  return values
}

const isMultiple = ({ component, componentProps: { mode } }: CustomField) =>
  component === 'CheckboxGroup' || mode === 'multiple'

function readValue(field: CustomField, sent: Field | undefined): CustomValue {
  const { component, componentProps } = field
  if (sent === undefined) return ''
  if (isMultiple(field)) return listOf(sent)
  if (component === 'Checkbox') return sent === 'true'
  if (component === 'NumberPicker') return Number(sent) || 0
  if (component === 'DatePicker') return dayOf(textOf(sent))
  return isTree(component) ? pathTo(textOf(sent), componentProps.dataSource ?? []) : textOf(sent)
}

const isTree = (component: string) => component === 'CascaderSelect' || component === 'IndustrySelect'

/** The app sends the deepest choice alone, but wants the whole way to it back. */
function pathTo(value: string, options: readonly Option[]): CustomValue {
  const branch = options.find(
    (option) => option.value === value || option.children?.some((leaf) => leaf.value === value),
  )
  if (!branch) return ''
  return branch.value === value ? [value] : [branch.value, value]
}

/** The values with which a form starts; a mark tells the dates from other texts, also where there is no date. */
export const formValues = (module: string, values: CustomValues) =>
  Object.fromEntries(
    customFieldsOf(module)
      .filter(({ formBinderProps: { name } }) => name in values)
      .map(({ component, formBinderProps: { name } }) => [
        name,
        component === 'DatePicker' ? `${values[name]}-DatePicker` : values[name],
      ]),
  )

/** The values as people read them, in the order of the form. */
export const shownValues = (module: string, values: CustomValues) =>
  customFieldsOf(module)
    .filter(({ component }) => component !== 'Upload')
    .map((field) => {
      const value = values[field.formBinderProps.name] ?? ''
      const text = shownText(field, value)
      return { label: field.label, control: field.component, value: text && value, text }
    })

function shownText({ component, componentProps: { dataSource } }: CustomField, value: CustomValue): string {
  if (typeof value === 'boolean') return value ? '是' : '否'
  if (!dataSource) return String(value)
  const options = dataSource.flatMap((option) => [option, ...(option.children ?? [])])
  return [value]
    .flat()
    .map((one) => options.find((option) => option.value === one)?.label ?? '')
    .join(isTree(component) ? '/' : '、')
}
