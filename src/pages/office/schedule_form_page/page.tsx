import { editSchedule, getDetail, getSchedule, storeSchedule } from '../../../api/office'
import { tellRefusal } from '../../../common/answers'
import { ScheduleAction } from '../../../common/broadcasts'
import { isAt } from '../../../common/dates'
import { levels } from '../../../common/levels'
import { dayAndTime, line, lines, radio, select } from '../../../components/form_builder/fields'
import { formPage } from '../../../components/form_page/form_page'
import { listQuery } from '../../../model/paged'
import { type JsonMap, text } from '../../../model/record'
import { clock } from '../../../platform/clock'

const states = [
  { label: '开启', value: 'open' },
  { label: '关闭', value: 'down' },
]

const schedule = {
  title: '日程安排',
  fields: () => [
    line('title', '日程标题', 20),
    lines('detailed', '详细内容', 200, { rows: 5 }),
    dayAndTime('str_time', '开始时间', { missing: '选择开始时间' }),
    dayAndTime('end_time', '结束时间', { missing: '选择结束时间' }),
    select('level', '选择级别', levels, { missing: '选择级别' }),
    radio('status', '状态', states, { missing: '选择状态' }),
  ],
  overlay: false,
} as const

export const CreateSchedulePage = formPage('CreateSchedule', {
  ...schedule,
  initial() {
    const now = new Date(clock.now())
    return { str_time: now, end_time: now, status: 'open' }
  },
  traces: {
    list: (context) => getSchedule(context, listQuery()),
    isSent: (schedule: JsonMap, { title, detailed, end_time }) =>
      schedule.title === title && schedule.detailed === detailed && isAt(text(schedule, 'end_time'), end_time),
    stored: '日程已保存，请在日程详情中修改',
  },
  save: async (context, values, { once }) =>
    tellRefusal(context, await once(values, () => storeSchedule(context, values))),
})

export const EditSchedulePage = formPage('EditSchedule', {
  ...schedule,
  needs: 'id',
  load: (context, { id }) => getDetail(context, id),
  initial: (saved) => ({ ...saved, level: saved.levels, status: saved.newStatus }),
  after: (_, { edited }) => (edited.length === 0 ? '请修改日程内容后再提交！' : undefined),
  save: (context, values, { id }) => editSchedule(context, { ...values, id }),
  saved: (_, context) => context.broadcast(ScheduleAction.refreshList()),
})
