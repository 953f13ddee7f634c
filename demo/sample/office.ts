/*
 * Builds what fills the office pages: trips, schedules, messages and bulletins, placed around now.
 * The lists are drawn one after another from a single seeded generator, bulletins last, so a
 * further draw in an early list changes the later ones. Trips and schedules come in random order
 * and are numbered by their begin at the end; messages and bulletins get their ids and times from
 * their position.
 */
import type { Bulletin, Customer, Message, Schedule, Trip } from '../records'
import { bulletinStates } from '../states'
import { bestBuyer, sellers } from './customers'
import { numbered } from './numbered'
import { randomFrom } from './random'

/**
 * The order counts: the first is the newest and is pinned, and each further one is dated nine days
 * earlier.
 */
const bulletins: readonly [title: string, content: string][] = [
  ['春节放假安排', '请各部门提前安排好值班人员，并告知重点客户。'],
  ['新款人脸识别终端 R8 上市', '样机已发往各销售部，请向客户演示。'],
  ['季度签约冲刺活动', '本季度签约额前三名的同事将获得奖励。'],
  ['报价审批流程调整', '折扣超过一成的报价，须由部门主管审批。'],
  ['差旅报销须知', '请在出差结束后一周内提交单据。'],
  ['客户回访周', '本周请至少回访五位老客户，并填写跟进记录。'],
  ['仓库盘点通知', '本周五下午盘点，期间暂停发货。'],
  ['新同事欢迎会', '欢迎两位新同事加入渠道部。'],
  ['产品培训报名', '周三下午讲解智能照明方案，欢迎报名。'],
  ['合同模板更新', '请使用新版合同模板，旧版停止使用。'],
  ['办公区消防演练', '演练时请有序下楼，在广场集合。'],
  ['年度体检预约', '请在月底前完成预约。'],
]
const matters = ['产品演示', '商务洽谈', '设备回访', '合同签订', '现场勘测', '售后维护']
const tasks = ['准备报价方案', '部门周会', '整理客户资料', '提交周报', '准备投标文件', '与工程部对接安装']

/** Trips, schedules, messages and bulletins. */
export function sampleOffice(now: number, customers: readonly Customer[]) {
  const random = randomFrom(71)

  // Pool customers are left out, since a trip takes the customer's owner as its user. The best
  // buyer is added 24 times for a long list.
  const visited = [
    ...customers.filter(({ owner, id }) => owner > 0 && id % 4 === 0),
    ...Array<Customer>(24).fill(bestBuyer(customers)),
  ]
  const trips = visited.map((customer, index): Trip => {
    // Above 0 the trip lies that many days back; 0 and below mean today or the days to come, so
    // -10 begins in ten days.
    const days = random.int(-10, 25)
    const isOver = days > 0
    const begin = isOver ? random.timeBefore(now, days) : random.timeAfter(now, -days)
    // The first 11 characters of begin are the date and the separator, so the trip ends on the
    // same day. Drawn times stop at 18:00, before that end. Creation lies two days before a past
    // trip: 5 days ago gives 7.
    return {
      id: index + 1,
      customer: customer.id,
      user: customer.owner,
      name: random.pick(matters),
      from: customer.place.address,
      begin,
      end: `${begin.slice(0, 11)}18:30:00`,
      desc: '携带样品和最新产品手册。\n到访前一小时电话确认，客户前台需登记身份证。',
      to: isOver ? customer.place.address : '',
      clockedAt: isOver ? begin : '',
      createdAt: random.timeBefore(now, Math.max(days, 0) + 2),
    }
  })

  // Even indexes belong to user 1, odd ones to a random seller, who may be user 1 again.
  const schedules = Array.from({ length: 64 }, (_, index): Schedule => {
    const begin = random.timeAfter(now, random.int(-12, 12))
    return {
      id: index + 1,
      user: index % 2 ? random.pick(sellers) : 1,
      title: random.pick(tasks),
      detailed: '请提前准备好资料，完成后更新状态。\n会议室：三楼301，需要投影。',
      begin,
      end: `${begin.slice(0, 11)}18:30:00`,
      level: random.pick(['1', '1', '2', '3']),
      isOpen: random.chance(0.7),
    }
  })

  // One message a day, the oldest first: for user 1, index 0 is 25 days old and index 25 is from
  // today. The ids therefore follow the time without sorting, and stay unique while a user has at
  // most 100. The five newest, 0 to 4 days old, are unread.
  const messages = sellers.flatMap((user) => {
    const count = user === 1 ? 26 : 12
    return Array.from({ length: count }, (_, index): Message => {
      const customer = random.pick(customers)
      const days = count - 1 - index
      return {
        id: user * 100 + index,
        user,
        content: random.pick([
          `客户“${customer.name}”即将踢入公海，请尽快联系。`,
          `您提交的合同已审核通过，客户：${customer.name}。`,
          `“${customer.name}”的订单已发货。`,
          `您有一条与“${customer.name}”有关的新日程。`,
          `“${customer.name}”的合同即将到期：\n1. 请在本周内联系客户，确认是否续签；\n2. 设备清单和维护记录已整理好，可以在合同附件中查看；\n3. 如客户希望调整付款方式，请先与部门主管沟通。\n续签后请及时更新合同状态，以免影响后续发货。`,
        ]),
        createdAt: random.timeBefore(now, days),
        isRead: days > 4,
      }
    })
  })

  return {
    trips: numbered(trips, ({ begin }) => begin),
    schedules: numbered(schedules, ({ begin }) => begin),
    messages,
    bulletins: bulletins.map(buildBulletin).reverse(),
  }

  // Ids run against the index, so of twelve bulletins the first gets 12; the reverse above then
  // returns them from 1 up. Indexes 0, 3, 6 and 9 take the first state, the others the second.
  function buildBulletin([title, content]: readonly [string, string], index: number): Bulletin {
    return {
      id: bulletins.length - index,
      title,
      content,
      author: random.pick([1, 7, 9]),
      createdAt: random.timeBefore(now, index * 9),
      status: index % 3 ? bulletinStates[1].value : bulletinStates[0].value,
      isPinned: index === 0,
    }
  }
}
