import type { Navigator } from '../../framework/navigator'
import type { JsonMap } from '../../model/record'
import type { Control } from '../../toolkit/form/form_field'
import { PickerBox } from '../../toolkit/picker/picker_box'
import { chooseByWheels } from '../../toolkit/picker/wheel_sheet'
import { columnsOf, entriesOf, pathText } from './linkage_path'

type Path = readonly unknown[]

interface Props extends Omit<Control<Path>, 'value'> {
  /** The values from the top of the tree down; a single one counts as a path of its own. */
  readonly value?: unknown
  /** The tree: maps with "label", "value" and "children". */
  readonly showTexts: readonly JsonMap[]
  readonly label?: string
  readonly hintText?: string
  /** Told of each confirmed choice, with an empty text for an entry that has no value. */
  readonly onchangeValue?: (path: Path) => void
}

/** A choice along a tree, such as an industry. Its value leaves out the entries that have none. */
export function FormBuilderLinkagePicker(props: Props) {
  const { value, onChange, showTexts, hintText, onchangeValue, ...box } = props

  async function choose(navigator: Navigator) {
    const title = hintText || box.label || ''
    const places = await chooseByWheels<readonly number[]>(navigator, title, [], columnsOf(showTexts))
    if (!places) return
    const path = entriesOf(showTexts, places).map((entry) => entry.value ?? '')
    onchangeValue?.(path)
    onChange?.(path.filter((each) => each !== ''))
  }

  return <PickerBox {...box} hint={hintText} text={pathText(showTexts, value)} onOpen={choose} />
}
