import type { ReactElement } from 'react'
import { type JsonMap, mapIn, mapsIn, shown } from '../../model/record'
import { Checkbox, CheckboxGroup, RadioGroup } from '../../toolkit/controls/choice'
import { type Check, email, url } from '../../toolkit/form/checks'
import type { Control } from '../../toolkit/form/form_field'
import { TextField } from '../../toolkit/form/text_field'
import { CommonSelect } from '../common_select/common_select'
import { DateField } from '../date_picker/date_field'
import { ZuStepper } from '../stepper/zu_stepper'
import { field } from './fields'
import { FormBuilderLinkagePicker } from './linkage_picker'

/** Makes a form field from its description by the server; nothing when it has no name or is of an unknown kind. */
export function buildFormItem(item: JsonMap): ReactElement | null {
  const { name, required: isRequired, requiredMessage } = mapIn(item, 'formBinderProps')
  const settings = mapIn(item, 'componentProps')
  const { mode, maxLength } = settings
  const kind = String(item.component)
  if (name == null || !Object.hasOwn(controls, kind)) return null

  const label = shown(item.label)
  const control = controls[kind]({
    label,
    placeholder: shown(item.placeholder),
    source: mapsIn(settings, 'dataSource'),
    isMultiple: mode === 'multiple',
    maxLength: Number(maxLength) || undefined,
  })
  const hasOwnLabel = control.type === Checkbox || control.type === CommonSelect
  return field(String(name), control, {
    label: hasOwnLabel ? undefined : label,
    missing: isRequired === true && shown(requiredMessage),
    checks: formats[kind],
  })
}

interface Settings {
  readonly label: string
  readonly placeholder: string
  /** The options, or the top of a tree of them. */
  readonly source: readonly JsonMap[]
  readonly isMultiple: boolean
  readonly maxLength?: number
}

type Draw = (settings: Settings) => ReactElement<Control<unknown>>

const line =
  (inputMode?: 'url' | 'email'): Draw =>
  ({ maxLength = 50 }) => <TextField maxLength={maxLength} inputMode={inputMode} />
const boxes: Draw = ({ source }) => <CheckboxGroup options={optionsOf(source, '0')} />
const tree: Draw = ({ source, placeholder }) => <FormBuilderLinkagePicker showTexts={source} hintText={placeholder} />

const controls: Readonly<Record<string, Draw>> = {
  Select: (settings) =>
    settings.isMultiple ? (
      boxes(settings)
    ) : (
      <CommonSelect options={optionsOf(settings.source)} labelText={`选择${settings.label}`} />
    ),
  CascaderSelect: tree,
  IndustrySelect: tree,
  RadioGroup: ({ source }) => <RadioGroup options={optionsOf(source, '0')} />,
  Checkbox: ({ label }) => <Checkbox>{label}</Checkbox>,
  CheckboxGroup: boxes,
  DatePicker: () => <DateField />,
  Input: line(),
  Url: line('url'),
  Email: line('email'),
  TextArea: ({ maxLength = 100 }) => <TextField maxLength={maxLength} rows={Math.max(1, Math.floor(maxLength / 20))} />,
  NumberPicker: () => <ZuStepper />,
}

const formats: Readonly<Record<string, readonly Check[]>> = {
  Url: [url('网址格式不正确')],
  Email: [email('邮箱格式不正确')],
}

const optionsOf = (source: readonly JsonMap[], noValue?: string) =>
  source.map(({ label, value }) => ({ label: shown(label), value: value ?? noValue }))
