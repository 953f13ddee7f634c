import {
  assignContract,
  getMyAllot,
  getMyContracts,
  getMyPending,
  getMyRecordList,
  getMySalesman,
  getMyUsers,
} from '../../../api/contract'
import { toContractCreate, toContractDetail, toContractPendingDetail } from '../../../common/routes'
import { handOver } from '../../../components/list/hand_over'
import { listPage } from '../../../components/list/list_page'
import type { CardProps } from '../../../components/list/list_part'
import { TickMark } from '../../../components/list/ticks'
import { ContractCard } from '../../../components/record_cards/contract_card'
import type { Contract } from '../../../model/contract'
import { ContractDatingCard } from '../component/dating'
import styles from './page.module.css'

const searchHint = '合同名称、合同编号、客户名称'

const sortList = [
  { label: '默认', value: 'id' },
  { label: '签署日期', value: 'signedDate' },
  { label: '跟进时间', value: 'recordDate' },
  { label: '开始时间', value: 'begin' },
  { label: '结束时间', value: 'end' },
]

const people = [
  { type: 'select', title: '签署人', value: 'signedBy', children: getMySalesman },
  { type: 'select', title: '业务员', value: 'allotTo', children: getMySalesman },
] as const

const statuses = [
  { label: '待审核', value: 'pending' },
  { label: '审核失败', value: 'failed' },
  { label: '审核通过', value: 'pass' },
  { label: '进行中', value: 'normal' },
  { label: '已完成', value: 'closed' },
]

const created = { type: 'date', title: '创建日期', value: 'date' } as const

/** The contracts of the signed-in user. */
export const ContractPage = listPage('Contract', {
  title: '我的合同',
  request: getMyContracts,
  searchHint,
  sortList,
  filterConditions: [
    ...people,
    { type: 'select', title: '状态', value: 'status', children: statuses },
    { type: 'date', title: '签署日期', value: 'signedDate' },
    { type: 'date', title: '跟进日期', value: 'recordDate' },
    created,
  ],
  card: ListedContract,
  open: (context, contract) => toContractDetail(context, contract, 'contract'),
  add: { text: '新建', permission: 'Create Contract', open: toContractCreate },
})

/** Those that wait for the user's approval. */
export const ContractPendingPage = listPage('ContractPending', {
  title: '待审核合同',
  request: getMyPending,
  card: ListedContract,
  open: (context, { id }) => toContractPendingDetail(context, id),
})

/** Those that can be handed over to a colleague. */
export const ContractAllotPage = listPage('ContractAllot', {
  title: '合同分配',
  request: getMyAllot,
  searchHint,
  sortList,
  filterConditions: [...people, created],
  card: ContractToAllot,
  open: (context, contract) => void toContractDetail(context, contract, 'allot'),
  ticks: {
    permission: 'Distribute Contract',
    hint: '请先选择合同',
    buttons: {
      分配: handOver({
        users: async (context) => {
          const found = await getMyUsers(context)
          return found && 'users' in found ? found.users : found
        },
        title: '分配合同',
        question: (count) => (count > 1 ? `确定要分配这${count}份合同吗？` : '确定要分配合同吗？'),
        change: (allotTo, ids) => [assignContract, { allotTo, ids }],
      }),
    },
  },
})

/** What was done about all contracts, the newest first. */
export const ContractDatingListPage = listPage('ContractDatingList', {
  title: '合同跟进记录',
  request: getMyRecordList,
  searchHint,
  sortList: [
    { label: '默认', value: 'id' },
    { label: '跟进日期', value: 'recordDate' },
  ],
  filterConditions: [{ type: 'select', title: '操作员', value: 'actor', children: getMySalesman }],
  card: ContractDatingCard,
})

const peopleOf = ({ signedBy, allotTo }: Contract) => `签署人：${signedBy} | 业务员：${allotTo}`

function ListedContract({ item, open }: CardProps<Contract>) {
  return (
    <ContractCard contract={item} onTap={open}>
      {peopleOf(item)}
    </ContractCard>
  )
}

function ContractToAllot(card: CardProps<Contract>) {
  const { item, open } = card
  return (
    <div className={styles.marked}>
      <TickMark {...card} />
      <ContractCard contract={item} onTap={open}>
        <span className={styles.salesperson}>业务员：{item.allotTo}</span>
        {peopleOf(item)}
      </ContractCard>
    </div>
  )
}
