import type { ReactNode } from 'react'
import { getMyBulletins } from '../../../api/bulletin'
import { updateMessage } from '../../../api/main'
import { getEgressList, getMyMessage, getSchedule } from '../../../api/office'
import { ScheduleAction, TripAction } from '../../../common/broadcasts'
import { toBulletinDetail, toScheduleDetail, toTripDetailed } from '../../../common/routes'
import { showToastMessage } from '../../../common/toast'
import { PageBottom } from '../../../components/common_detail_edit/page_frame'
import { listPart } from '../../../components/list/list_part'
import type { ListState } from '../../../components/list/paging'
import { showAdded } from '../../../components/list/show_added'
import { showMessage } from '../../../components/message/message_sheet'
import type { ViewProps } from '../../../framework/component'
import type { PlainRoute } from '../../../framework/navigator'
import { integer, text } from '../../../model/record'
import { Button } from '../../../toolkit/controls/button'
import { BulletinCard, MessageCard, ScheduleCard, TripCard } from './cards'
import styles from './lists.module.css'

const withAdd =
  (route: PlainRoute) =>
  (rows: ReactNode, { context }: ViewProps<ListState<unknown>>) => {
    const add = async () => (await context.navigator.push(route)) === true && showAdded(() => context.state)
    return (
      <div className={styles.list}>
        {rows}
        <PageBottom>
          <Button onClick={add}>新增</Button>
        </PageBottom>
      </div>
    )
  }

export const trips = listPart('OfficeTrips', {
  request: getEgressList,
  search: { hint: '待办查询', field: 'name' },
  refresh: TripAction.refreshList,
  card: TripCard,
  open: (context, { id }) => toTripDetailed(context, id),
  frame: withAdd('tripAdd'),
})

export const schedules = listPart('OfficeSchedules', {
  request: getSchedule,
  search: { hint: '日程安排查询', field: 'title' },
  refresh: ScheduleAction.refreshList,
  card: ScheduleCard,
  open: (context, schedule) => toScheduleDetail(context, integer(schedule, 'id')),
  frame: withAdd('scheduleCreate'),
})

export const bulletins = listPart('OfficeBulletins', {
  request: getMyBulletins,
  search: { hint: '公告查询', field: 'title' },
  card: BulletinCard,
  open: toBulletinDetail,
})

export const messages = listPart('OfficeMessages', {
  request: getMyMessage,
  search: { hint: '消息查询', field: 'content' },
  card: MessageCard,
  open: async (context, message) => {
    showMessage(context, text(message, 'content'))
    const answer = await updateMessage(context, integer(message, 'id'))
    if (answer?.status !== 'success') showToastMessage('操作失败')
  },
})
