import type { JsonMap } from '../../model/record'

const genders = [
  { label: '男', value: 'm' },
  { label: '女', value: 'f' },
  { label: '保密', value: 'u' },
]

const field = (component: string, label: string, name: string, componentProps: JsonMap = {}): JsonMap => ({
  component,
  label,
  componentProps,
  formBinderProps: { name },
})

export const profileFields: readonly JsonMap[] = [
  field('Input', '真实姓名', 'real_name', { maxLength: 10 }),
  field('RadioGroup', '性别', 'gender', { dataSource: genders }),
  field('DatePicker', '生日', 'birthday'),
  field('Input', 'QQ', 'qq', { maxLength: 20 }),
  field('Input', '邮编', 'zipcode', { maxLength: 6 }),
  field('Input', '电话', 'phone', { maxLength: 20 }),
  field('Input', '通讯地址', 'address', { maxLength: 100 }),
]
