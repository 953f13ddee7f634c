import { MdDeleteOutline, MdOutlineEdit } from 'react-icons/md'
import { deleteSchedule, getDetail } from '../../../api/office'
import { ScheduleAction } from '../../../common/broadcasts'
import { toScheduleEdit } from '../../../common/routes'
import { BottomBar } from '../../../components/record_page/bottom_bar'
import { RecordRows } from '../../../components/record_page/label_rows'
import { operate } from '../../../components/record_page/operate'
import { recordPage } from '../../../components/record_page/record_page'
import type { Context } from '../../../framework/component'
import type { JsonMap } from '../../../model/record'

const keys = {
  标题: 'title',
  详细: 'detailed',
  录入人: 'name',
  级别: 'level',
  状态: 'status',
  开始时间: 'str_time',
  结束时间: 'end_time',
}

export const ScheduleDetailPage = recordPage('ScheduleDetail', {
  title: '日程详情',
  load: getDetail,
  empty: {},
  view: (schedule: JsonMap) => <RecordRows record={schedule} keys={keys} />,
  bottom: ({ canEdit, canDelete }, { context, state: { id } }) => (
    <BottomBar
      items={[
        canEdit === true && { text: '编辑', icon: <MdOutlineEdit />, onTap: () => toScheduleEdit(context, id) },
        canDelete === true && { text: '删除', icon: <MdDeleteOutline />, onTap: () => remove(context, id) },
      ]}
    />
  ),
})

const remove = (context: Context, id: number) =>
  operate(context, {
    question: { title: '删除订单', message: '确定要删除此订单吗？' },
    change: [deleteSchedule, id],
    done: () => {
      context.broadcast(ScheduleAction.refreshList())
      context.navigator.close(true)
    },
  })
