import { type Fields, textOf } from './form'
import { answerList } from './lists'
import { type Call, type Operations, success } from './operation'
import type { Bulletin, Schedule, Trip } from './records'
import { Refusal } from './refusal'
import { isInCharge, needCharge } from './rights'
import { bulletinStates, levels, stateOf, statusKeys } from './states'
import { find, removeAll, userName } from './store'
import { dayOf, minuteOf, readTime, timeText } from './time'

/** How far from the destination, in metres, a salesperson may check in. */
const clockInRange = 1000

export const officeOperations: Operations = {
  'v1/office/trip/getEgress': (call) => {
    const { company, fields, user } = call
    return answerList(
      fields,
      company.trips.filter((trip) => isInCharge(user, trip.user)),
      {
        search: ['name', (trip) => [trip.name, trip.from, find(company.customers, trip.customer).name]],
        filters: { customer_id: ({ customer }, value) => customer === Number(value) },
        show: (trip) => showTrip(call, trip),
      },
    )
  },

  'v1/office/trip/show/': (call) => {
    const trip = find(call.company.trips, call.id)
    return {
      ...showTrip(call, trip),
      desc: trip.desc,
      clockTime: minuteOf(trip.clockedAt),
      customer_id: trip.customer,
      customerName: find(call.company.customers, trip.customer).name,
    }
  },

  'v1/office/trip/store': ({ company, user, fields }) => {
    const customer = find(company.customers, fields.customer_id).id
    const createdAt = timeText(company.now())
    const later = { to: '', clockedAt: '', createdAt }
    company.trips.push({ id: company.nextId(), customer, user: user.id, ...readTrip(fields), ...later })
    return success('新增成功')
  },

  'v1/office/trip/update': (call) => {
    Object.assign(charged(call, call.company.trips, call.fields.id), readTrip(call.fields))
    return success('修改成功')
  },

  'v1/office/trip/delete/': (call) => {
    const trip = charged(call, call.company.trips, call.id)
    removeAll(call.company.trips, (one) => one === trip)
    return success('删除成功')
  },

  'v1/office/trip/clockIn': (call) => {
    const { company, fields } = call
    const trip = charged(call, company.trips, fields.id)
    const distance = Number(fields.distance)
    if (trip.to) throw new Refusal('您已打过卡')
    if (!(distance <= clockInRange)) {
      throw new Refusal(`您距离目的地还有${(distance / 1000).toFixed(1)}公里，请到达后再打卡`)
    }
    Object.assign(trip, { to: textOf(fields.to), clockedAt: timeText(company.now()) })
    return success('打卡成功')
  },

  'v1/office/schedule/scheduleList': ({ company, user, fields }) =>
    answerList(
      fields,
      company.schedules.filter((schedule) => schedule.user === user.id),
      {
        search: ['title', ({ title, detailed }) => [title, detailed]],
        show: (schedule) => ({
          ...showSchedule(schedule),
          avatarTitle: userName(company, schedule.user).slice(-2),
        }),
      },
    ),

  'v1/office/schedule/getDetail/': ({ company, user, id }) => {
    const schedule = find(company.schedules, id)
    const isMine = isInCharge(user, schedule.user)
    return {
      ...showSchedule(schedule),
      name: userName(company, schedule.user),
      levels: schedule.level,
      newStatus: schedule.isOpen ? 'open' : 'down',
      canEdit: isMine,
      canDelete: isMine,
    }
  },

  'v1/office/schedule/create': ({ company, user, fields }) => {
    company.schedules.push({ id: company.nextId(), user: user.id, ...readSchedule(fields) })
    return success('新增成功')
  },

  'v1/office/schedule/update': (call) => {
    Object.assign(charged(call, call.company.schedules, call.fields.id), readSchedule(call.fields))
    return success('修改成功')
  },

  'v1/office/schedule/delete/': (call) => {
    const schedule = charged(call, call.company.schedules, call.id)
    removeAll(call.company.schedules, (one) => one === schedule)
    return success('删除成功')
  },

  'v1/system/message': ({ company, user, fields }) =>
    answerList(
      fields,
      company.messages.filter((message) => message.user === user.id),
      {
        search: ['content', ({ content }) => [content]],
        show: ({ id, content, createdAt, isRead }) => ({
          id,
          content,
          created_at: minuteOf(createdAt),
          readed: isRead ? '已阅' : '未阅',
        }),
      },
    ),

  'v1/system/message/reading/': ({ company, user, id }) => {
    find(
      company.messages.filter((message) => message.user === user.id),
      id,
    ).isRead = true
    return success()
  },

  'v1/office/bulletin': (call) =>
    answerList(call.fields, call.company.bulletins, {
      search: ['title', ({ title }) => [title]],
      show: (bulletin) => showBulletin(call, bulletin),
    }),

  'v1/office/bulletin/getBulletin': (call) => ({
    status: 'success',
    data: call.company.bulletins
      .toReversed()
      .slice(0, 5)
      .map((bulletin) => showBulletin(call, bulletin)),
  }),
}

/** A trip or schedule that the user may change. */
function charged<T extends Trip | Schedule>({ user }: Call, rows: readonly T[], id: unknown): T {
  const row = find(rows, id)
  needCharge(user, row.user)
  return row
}

function readTrip(fields: Fields) {
  const begin = readMoment(fields.begin, fields.start)
  const end = readMoment(fields.end, fields.finish)
  if (end < begin) throw new Refusal('结束时间不能早于开始时间')
  return { name: textOf(fields.name), from: textOf(fields.from), desc: textOf(fields.desc), begin, end }
}

/** A new trip sends each moment twice and whole, a changed one its day and its time apart. */
const readMoment = (day: Fields[string], time: Fields[string]) =>
  readTime(`${dayOf(textOf(day))} ${textOf(time).split(' ').at(-1)}`)

function showTrip({ company }: Call, trip: Trip) {
  return {
    id: trip.id,
    name: trip.name,
    type: '外出',
    begin: minuteOf(trip.begin),
    end: minuteOf(trip.end),
    start: trip.begin.slice(11, 16),
    endApp: dayOf(trip.end),
    finish: trip.end.slice(11, 16),
    from: trip.from,
    to: trip.to,
    customer: find(company.customers, trip.customer).name,
    createdBy: userName(company, trip.user),
    createdDate: dayOf(trip.createdAt),
  }
}

function readSchedule(fields: Fields) {
  const begin = readTime(textOf(fields.str_time))
  const end = readTime(textOf(fields.end_time))
  if (end < begin) throw new Refusal('结束时间不能早于开始时间')
  return {
    title: textOf(fields.title),
    detailed: textOf(fields.detailed),
    begin,
    end,
    level: textOf(fields.level),
    isOpen: fields.status === 'open',
  }
}

function showSchedule({ id, title, detailed, begin, end, level, isOpen }: Schedule) {
  return {
    id,
    title,
    detailed,
    str_time: minuteOf(begin),
    end_time: minuteOf(end),
    level: stateOf(levels, level).label,
    status: isOpen ? '开启' : '关闭',
  }
}

function showBulletin({ company, link }: Call, { id, title, content, author, createdAt, status, isPinned }: Bulletin) {
  return {
    id,
    title,
    content,
    created_at: minuteOf(createdAt),
    author: userName(company, author),
    ...statusKeys(bulletinStates, status),
    top: isPinned ? 2 : 0,
    showUrl: link(`/single/bulletin/${id}.html`),
  }
}
