import { getDetail } from '../../../api/customer'
import { useMay } from '../../../common/permission'
import { toCustomerAddDating } from '../../../common/routes'
import { showAdded } from '../../../components/list/show_added'
import { Picture } from '../../../components/pictures/picture'
import { BottomBar } from '../../../components/record_page/bottom_bar'
import { recordPage } from '../../../components/record_page/record_page'
import type { Context } from '../../../framework/component'
import { Slot } from '../../../framework/view'
import { type JsonMap, text } from '../../../model/record'
import { showContacts } from './contacts'
import { customerOperations, reduceCustomer } from './operations'
import { Summary } from './summary'
import { type CustomerState, initTabs, slots } from './tabs'

type Tab = keyof typeof slots

/** By the kind of list that the customer was found in. */
const tabs: Readonly<Record<string, readonly Tab[]>> = {
  signing: ['跟进', '拜访', '详情', '合同', '订单', '发票'],
  client: ['跟进', '拜访', '详情', '合同', '订单'],
  public: ['跟进', '详情', '合同', '订单'],
}

export const CustomerDetailPage = recordPage('CustomerDetail', {
  title: ({ record, args }) => text(record ?? args, 'name') || '客户详情',
  handsBack: true,
  initState: initTabs,
  buildReducer: reduceCustomer,
  slots,
  load: getDetail,
  view: (customer: JsonMap) => <Summary customer={customer} />,
  tabs: ({ type }) =>
    Object.fromEntries((tabs[String(type)] ?? []).map((tab) => [tab, () => <Slot of={slots[tab]} />])),
  bottom: (customer, { context }) => <Bottom name={text(customer, 'name')} context={context} />,
})

interface BottomProps {
  readonly name: string
  readonly context: Context<CustomerState>
}

function Bottom({ name, context }: BottomProps) {
  const mayFollowUp = useMay('Receive Customer')
  const { id, args } = context.state
  const isMine = args.type !== 'public'
  return (
    <BottomBar
      items={[
        mayFollowUp &&
          isMine && {
            text: '跟进',
            icon: <Picture name="assets/images/contract/record.png" tinted />,
            onTap: async () => (await toCustomerAddDating(context, id)) && showAdded(() => context.state.followUps),
          },
        isMine && {
          text: '联系人',
          icon: <Picture name="assets/images/contract/contact.png" tinted />,
          onTap: () => showContacts(context, { id, name }),
        },
        customerOperations(context),
      ]}
    />
  )
}
