import { showMessage } from '../../src/components/message/message_sheet'
import { type PhoneEntry, PhoneFloatingButtonComponent } from '../../src/components/phone_floating_button/component'
import { page, slotsOf, type ViewProps } from '../../src/framework/component'
import { Slot } from '../../src/framework/view'
import { device } from '../../src/platform/device'
import { toaster } from '../../src/toolkit/toast'
import { stage } from '../stage'

// With `phones` in the address that many numbers are offered; the last has no number.
const count = Number(new URLSearchParams(location.search).get('phones') ?? 3)
const all = [
  { mobile: '13800138000', title: '李伟' },
  { mobile: '16400000002', title: '王芳（采购）' },
  { mobile: '', title: '前台' },
]
const initState = (): { readonly phones: readonly PhoneEntry[] } => ({ phones: all.slice(0, count) })
type State = ReturnType<typeof initState>

const { slot } = slotsOf<State>()
const slots = { call_phone_component: slot(PhoneFloatingButtonComponent, { get: ({ phones }) => ({ phones }) }) }

const VisitsPage = page({
  initState,
  buildView: VisitsView,
  slots,
})

function VisitsView({ context }: ViewProps<State>) {
  return (
    <main style={{ padding: 16 }}>
      <button type="button" onClick={() => showMessage(context, '请于今天下午四点前提交本周的拜访记录。')}>
        短消息
      </button>
      <button type="button" onClick={() => showMessage(context, '请提交本周的拜访记录。'.repeat(20))}>
        长消息
      </button>
      <div style={{ position: 'absolute', right: 16, bottom: 16 }}>
        <Slot of={slots.call_phone_component} />
      </div>
    </main>
  )
}

device.open = (address) => toaster.show(address)

export default stage(VisitsPage)
