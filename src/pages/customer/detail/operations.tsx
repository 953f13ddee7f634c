import { MdAssignment, MdBusinessCenter, MdDeleteForever } from 'react-icons/md'
import { deleteCustomer, intoCommunal, keep, noKeep, receive } from '../../../api/customer'
import { confirm } from '../../../common/alerts'
import { showAnswer } from '../../../common/answers'
import { CustomerPublicAction, CustomerRecordListAction, CustomerSigningListAction } from '../../../common/broadcasts'
import { toCustomerAddInvoice, toCustomerEdit, toCustomerEditInvoice, toTripAddDating } from '../../../common/routes'
import { showAdded } from '../../../components/list/show_added'
import { Picture } from '../../../components/pictures/picture'
import { operate } from '../../../components/record_page/operate'
import { operations } from '../../../components/record_page/operation_sheet'
import type { RecordState } from '../../../components/record_page/record_page'
import { type ActionType, actions, actionType } from '../../../framework/action'
import { type Context, reducerOf } from '../../../framework/component'
import { type JsonMap, text, wholeNumber } from '../../../model/record'
import type { CustomerState } from './tabs'

type CustomerContext = Context<CustomerState>

const CustomerAction = actions('CustomerAction', { addInvoiceTitle: actionType() })

/** The first invoice title has been saved: the next tap may come before the customer has been read again. */
export const reduceCustomer = reducerOf<RecordState<JsonMap>>((on) =>
  on(CustomerAction.addInvoiceTitle, ({ record }) => ({ record: { ...record, invoiceCount: 1 } })),
)

/** The lists that a customer may stand in. */
const lists: Readonly<Record<string, ActionType>> = {
  client: CustomerRecordListAction.refresh,
  signing: CustomerSigningListAction.refresh,
  public: CustomerPublicAction.refresh,
}

const picture = (name: string) => <Picture name={`assets/images/${name}.png`} size={23} />

/** All that can be done with the customer. What is not offered takes no room. */
export function customerOperations(context: CustomerContext) {
  const { id, args } = context.state
  const { type } = args
  const isPublic = type === 'public'
  const isOwn = !isPublic && type !== 'signing'

  return operations(context, ({ record = {} }) => {
    const own = wholeNumber(record, 'id') || id
    const isKept = record.retain === '1'
    const hasInvoiceTitle = Number(record.invoiceCount) >= 1
    return [
      record.canEdit === true && {
        text: '编辑',
        icon: <MdAssignment size={23} color="#009dbb" />,
        onTap: () => toCustomerEdit(context, id),
      },
      !isPublic && {
        text: '拜访',
        icon: picture('visit'),
        onTap: async () => (await toTripAddDating(context, id)) && showAdded(() => context.state.visits),
      },
      record.canInvoice === true &&
        !isPublic && {
          text: '发票抬头',
          icon: picture('invoice'),
          staysOpen: true,
          async onTap() {
            if (hasInvoiceTitle) return toCustomerEditInvoice(context, id)
            if (await toCustomerAddInvoice(context, id)) void context.dispatch(CustomerAction.addInvoiceTitle())
          },
        },
      record.canPublic === true &&
        isOwn && { text: '公海', icon: picture('public'), onTap: () => throwBack(context, id) },
      record.canKeep === true &&
        isOwn && {
          text: isKept ? '移除保护' : '保护客户',
          icon: picture('protect'),
          onTap: () => protect(context, own, isKept),
        },
      record.canDelete === true &&
        type !== 'signing' && {
          text: '删除',
          icon: <MdDeleteForever size={23} color="#e45251" />,
          onTap: () => remove(context, own, lists[String(type)]),
        },
      isPublic &&
        ['', '1'].includes(text(record, 'public')) && {
          text: '认领',
          icon: <MdBusinessCenter size={23} color="#3333ff" />,
          onTap: () => claim(context, id),
        },
    ].filter(Boolean)
  })
}

const throwBack = (context: CustomerContext, id: number) =>
  operate(context, {
    question: { title: '丢入公海', message: '确定要将该客户丢入公海？' },
    change: [intoCommunal, { ids: id }],
    done: () => {
      context.navigator.close(true)
      context.broadcast(CustomerRecordListAction.refresh())
    },
  })

const protect = (context: CustomerContext, id: number, isKept: boolean) =>
  operate(context, {
    question: isKept
      ? { title: '移除保护', message: '确定要取消保护客户？' }
      : { title: '保护客户', message: '确定要设置客户为保护客户？' },
    isPatient: true,
    change: [isKept ? noKeep : keep, { id }],
  })

const remove = (context: CustomerContext, id: number, refresh: ActionType | undefined) =>
  operate(context, {
    question: { title: '删除客户', message: '确定要删除此客户吗？' },
    change: [deleteCustomer, id],
    done: () => {
      context.navigator.close(true)
      if (refresh) context.broadcast(refresh())
    },
  })

/** The screen closes at once; the user hears of the outcome on the one below. */
async function claim(context: CustomerContext, id: number) {
  const content = { title: '领取客户', message: '你确定要领取此客户吗？', buttons: ['确定', '取消'] }
  if (!(await confirm(context, content))) return
  context.navigator.close()
  const answer = await receive(context, { ids: id })
  showAnswer(answer)
  if (answer?.status === 'success') context.broadcast(CustomerPublicAction.refresh())
}
