import { SendCodeComponent, SendCodeConnector, sendCodeFields } from '../../src/components/send_code/component'
import { page, slotsOf, type ViewProps } from '../../src/framework/component'
import { Slot } from '../../src/framework/view'
import { Button } from '../../src/toolkit/controls/button'
import { Form } from '../../src/toolkit/form/form'
import { FormKey } from '../../src/toolkit/form/form_key'
import { stage } from '../stage'

const initState = () => ({ formKey: new FormKey(), ...sendCodeFields() })
type State = Readonly<ReturnType<typeof initState>>

const { slot } = slotsOf<State>()
const slots = { send_code: slot(SendCodeComponent, SendCodeConnector('forgetPassword')) }

const SendCodeView = ({ state: { formKey } }: ViewProps<State>) => (
  <main style={{ height: '100%', padding: 40, background: 'var(--sheet)' }}>
    <Form formKey={formKey}>
      <Slot of={slots.send_code} />
      <Button onClick={() => formKey.validate()}>提交</Button>
    </Form>
  </main>
)

export default stage(
  page({
    initState,
    slots,
    buildView: SendCodeView,
  }),
)
