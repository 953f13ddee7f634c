import { MdAssignment, MdDeleteForever } from 'react-icons/md'
import { deleteContract, getMyDetail } from '../../../api/contract'
import { toContractEdit, toContractProduct, toContractRecord } from '../../../common/routes'
import { showAdded } from '../../../components/list/show_added'
import { Picture } from '../../../components/pictures/picture'
import { BottomBar } from '../../../components/record_page/bottom_bar'
import { operate } from '../../../components/record_page/operate'
import { operations } from '../../../components/record_page/operation_sheet'
import { recordPage } from '../../../components/record_page/record_page'
import type { Context } from '../../../framework/component'
import { Slot } from '../../../framework/view'
import { type JsonMap, mapsIn, text } from '../../../model/record'
import styles from './page.module.css'
import { Summary } from './summary'
import { type ContractDetailState, type ContractRecord, initTabs, slots } from './tabs'

export const ContractDetailPage = recordPage('ContractDetail', {
  title: '合同详情',
  icon: 'back',
  handsBack: true,
  initState: initTabs,
  slots,
  load: getMyDetail,
  view: ({ data }: ContractRecord, { context }) => <Summary context={context} detail={data} />,
  tabs: () => ({
    跟进记录: () => <Slot of={slots.dating_component} />,
    其他信息: ({ data }) => <OtherFacts items={mapsIn(data, 'customItems')} />,
  }),
  bottom: ({ data }, { context, state: { args } }) =>
    (args.type ?? 'contract') === 'contract' && <BottomBar items={actionsOn(data, context)} />,
})

const OtherFacts = ({ items }: { readonly items: readonly JsonMap[] }) => (
  <ul className={styles.facts}>
    {items.map((item, index) => (
      <li key={index}>
        {text(item, 'label')}：{text(item, 'text')}
      </li>
    ))}
  </ul>
)

type DetailContext = Context<ContractDetailState>

const icon = (name: string) => <Picture name={`assets/images/contract/${name}.png`} tinted />

const actionsOn = (detail: JsonMap, context: DetailContext) => [
  detail.canRecord === true && {
    text: '写跟进',
    icon: icon('record'),
    onTap: async () => (await toContractRecord(context, detail)) && showAdded(() => context.state.contractDatingState),
  },
  { text: '合同产品', icon: icon('product'), onTap: () => toContractProduct(context, context.state.id) },
  contractOperations(context),
]

const contractOperations = (context: DetailContext) =>
  operations(context, ({ record: { data = {} } = {} }) => [
    data.canEdit === true && {
      text: '编辑',
      icon: <MdAssignment size={28} color="#009dbb" />,
      onTap: () => toContractEdit(context, context.state.id),
    },
    data.canDelete === true && {
      text: '删除',
      icon: <MdDeleteForever size={28} color="#e45251" />,
      onTap: () =>
        operate(context, {
          question: { title: '删除合同', message: '确定要删除此合同吗？' },
          change: [deleteContract, context.state.id],
          done: () => context.navigator.close(true),
        }),
    },
  ])
