export interface State {
  readonly value: string
  readonly label: string
  readonly color: string
  readonly background: string
}

const blue = ['#2460CF', '#E8F0FE']
const teal = ['#0F767B', '#E3F4F5']
const orange = ['#A65C0F', '#FDF1E3']
const purple = ['#6A49C9', '#F0EBFB']
const green = ['#15783F', '#E6F6EC']
const red = ['#C23434', '#FCEAEA']
const grey = ['#5C677A', '#EEF0F4']

const state = (value: string, label: string, [color, background]: string[]): State => ({
  value,
  label,
  color,
  background,
})

/** A customer is "signed" from the follow-up that says so. */
export const customerStates = [
  state('potential', '潜在客户', blue),
  state('interested', '意向客户', teal),
  state('quoted', '已报价', orange),
  state('negotiating', '商务谈判', purple),
  state('signed', '已签约', green),
]

export const signedStates = [
  state('active', '合作中', green),
  state('growing', '增购中', teal),
  state('renewing', '待续约', orange),
  state('sleeping', '已停用', grey),
]

export const contractStates = [
  state('pending', '待审核', orange),
  state('failed', '审核失败', red),
  state('pass', '审核通过', teal),
  state('normal', '进行中', blue),
  state('closed', '已完成', green),
]

export const paymentStates = [
  state('none', '未收款', red),
  state('part', '部分收款', orange),
  state('full', '已收款', green),
]

export const orderStates = [
  state('pending', '待处理', orange),
  state('partial', '部分发货', blue),
  state('shipped', '已发货', teal),
  state('finished', '已完成', green),
]

export const invoiceStates = [state('requested', '待开票', orange), state('drawn', '已开票', green)]

export const purchaseStates = [state('requested', '待采购', orange), state('bought', '已到货', green)]

export const bulletinStates = [state('urgent', '重要', red), state('notice', '通知', blue)]

export const levels = [state('1', '一般', grey), state('2', '重要', orange), state('3', '非常重要', red)]

export const taxTerms = [
  { value: '含税', label: '含税' },
  { value: '不含税', label: '不含税' },
]

export const settlementTerms = ['货到付款', '月结30天', '预付全款'].map((label) => ({ value: label, label }))

export const stateOf = (states: readonly State[], value: string) =>
  states.find((one) => one.value === value) ?? states[0]

/** The three keys by which lists show a state. */
export const statusKeys = (states: readonly State[], value: string) => {
  const { label, color, background } = stateOf(states, value)
  return { statusName: label, statusColor: color, statusBackground: background }
}
