import { MdAssignment, MdDeleteForever } from 'react-icons/md'
import { complete, delete as deleteSale } from '../../../../api/sales'
import { showAnswer } from '../../../../common/answers'
import { SaleAction } from '../../../../common/broadcasts'
import { showToastMessage } from '../../../../common/toast'
import { operate } from '../../../../components/record_page/operate'
import { operations } from '../../../../components/record_page/operation_sheet'
import type { RecordState } from '../../../../components/record_page/record_page'
import type { Context } from '../../../../framework/component'
import type { Sales } from '../../../../model/sales'

const blue = '#009dbb'

/** Each entry has a place of its own, whatever is offered. */
export function orderOperations(context: Context<RecordState<Sales>>) {
  const { id } = context.state

  return operations(context, ({ record }) => {
    const isWaiting = record?.status === '待处理'
    return [
      record?.canEdit && {
        text: '编辑',
        icon: <MdAssignment size={28} color={blue} />,
        isGrey: !isWaiting,
        staysOpen: !isWaiting,
        onTap: () => isWaiting && context.navigator.push('createSale', { id }),
      },
      record?.canDelete && {
        text: '删除',
        icon: <MdDeleteForever size={28} color={blue} />,
        isGrey: !isWaiting,
        onTap: () =>
          operate(context, {
            question: { title: '删除订单', message: '确定要删除此订单吗？' },
            isPatient: true,
            change: [deleteSale, id],
            done() {
              showToastMessage('删除成功')
              toOrders(context)
            },
          }),
      },
      (record?.canEdit || record?.canDelete) && {
        text: '完成',
        icon: <MdDeleteForever size={28} color={blue} />,
        isGrey: record?.status === '已完成',
        onTap: () =>
          operate(context, {
            question: { title: '完成订单', message: '确定要完成此订单吗？' },
            isPatient: true,
            change: [complete, id],
            done(answer) {
              showAnswer(answer)
              toOrders(context)
            },
          }),
      },
    ]
  })
}

/** The order as it was is not to be gone back to. */
function toOrders({ broadcast, navigator }: Context) {
  broadcast(SaleAction.refreshList())
  void navigator.replace('sale')
}
