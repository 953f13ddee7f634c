import type { User } from './records'
import { mayDo } from './rights'

const item = (title: string, route: string, permission = '') => ({
  icon: `assets/images/menu/${route}.png`,
  title,
  permission,
  route,
})

const clients = item('我的客户', 'customerClient')
const signed = item('签约客户', 'customerSigning')
const pool = item('公共客户', 'customerPublic')
const followUps = item('跟进记录', 'customerDating')
const contracts = item('我的合同', 'contract')
const orders = item('销售订单', 'sale')
const products = item('产品', 'product')
const bulletins = item('公告', 'bulletin')

/** The grid of the home board. */
export const homeMenu = [clients, signed, pool, followUps, contracts, orders, products, bulletins]

/** The groups of the CRM tab, without the items that the user has no permission for. */
export const menuGroupsOf = (user: User) =>
  menuGroups.map(({ label, children }) => ({
    label,
    children: children.filter(({ permission }) => permission === '' || mayDo(user, permission)),
  }))

const menuGroups = [
  { label: '客户管理', children: [clients, signed, pool, followUps, item('查找客户', 'customerSearch')] },
  {
    label: '合同管理',
    children: [
      contracts,
      item('待审合同', 'contractPending'),
      item('合同分配', 'contractAllot', 'Distribute Contract'),
      item('合同跟进', 'contractRecordList'),
      item('申请开票', 'customerInvoice', 'Create CustomerInvoice'),
    ],
  },
  { label: '销售管理', children: [orders, products] },
  { label: '办公', children: [bulletins, item('新建日程', 'scheduleCreate')] },
  {
    label: '统计分析',
    children: [
      item('业务看板', 'main'),
      item('销售排行', 'saleRanking'),
      item('团队排行', 'teamRanking'),
      item('合同数走势', 'countTrend'),
      item('合同额走势', 'profitTrend'),
    ],
  },
]
