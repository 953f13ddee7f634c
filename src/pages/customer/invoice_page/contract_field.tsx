import { createContext, use } from 'react'
import { MdCancel } from 'react-icons/md'
import { getMyContracts } from '../../../api/contract'
import { cssColor } from '../../../common/colors'
import { realText } from '../../../common/numbers'
import { TriangleLabel } from '../../../components/banner/triangle_label'
import { PageFrame } from '../../../components/common_detail_edit/page_frame'
import { type CardProps, listPart } from '../../../components/list/list_part'
import { Status } from '../../../components/record_cards/status'
import { TapCard } from '../../../components/record_cards/tap_card'
import { type Context, slotsOf } from '../../../framework/component'
import type { Arguments, Opened } from '../../../framework/navigator'
import { Slot, useSurrounding } from '../../../framework/view'
import type { Contract } from '../../../model/contract'
import { listQuery } from '../../../model/paged'
import { LinkButton } from '../../../toolkit/controls/button'
import type { Control } from '../../../toolkit/form/form_field'
import styles from './contract_field.module.css'

const contracts = listPart('InvoiceContractList', {
  request: getMyContracts,
  fields: ({ id }) => ({ customer: String(id ?? 0), ...listQuery() }),
  search: { hint: '合同名称、合同编号、客户名称', field: 'name' },
  loads: 'shown',
  card: ContractToChoose,
})

// The list belongs to the form: it keeps its rows and its search text while the chooser is closed.
export const initContracts = (args: Arguments) => ({ contracts: contracts.initState(args) })
const { slot, field } = slotsOf<ReturnType<typeof initContracts>>()
export const slots = { contract_list: slot(contracts.component, field('contracts')) }

const Chooser = createContext<Opened<Contract> | undefined>(undefined)

/** The contract that an invoice is asked for. */
export function ContractField({ value, onChange, id }: Control<Contract | undefined>) {
  const context = useSurrounding()

  async function choose() {
    const chosen = await context.navigator.show<Contract>((entry) => (
      <ContractChooser entry={entry} context={context} />
    )).result
    if (chosen) onChange?.(chosen)
  }

  if (!value) return <LinkButton onClick={choose}>选择合同</LinkButton>
  return (
    <div className={styles.chosen} id={id}>
      <span>{value.name}</span>
      <button type="button" aria-label="取消选择" onClick={() => onChange?.(undefined)}>
        <MdCancel size={20} />
      </button>
    </div>
  )
}

const ContractChooser = ({ entry, context }: { entry: Opened<Contract>; context: Context }) => (
  <div className={styles.chooser} role="dialog" aria-modal="true" aria-label="选择合同">
    <PageFrame context={context} title="选择合同" icon="close" onPressed={() => entry.close()}>
      <Chooser value={entry}>
        <Slot of={slots.contract_list} />
      </Chooser>
    </PageFrame>
  </div>
)

function ContractToChoose({ item: contract }: CardProps<Contract>) {
  const { code, signedBy, customerName, amount, begin, end } = contract
  const chooser = use(Chooser)
  const ribbon = { color: cssColor(contract.statusColor, '#fff'), fontSize: 12 }
  return (
    <TapCard className={styles.card} onTap={() => chooser?.close(contract)}>
      <TriangleLabel
        message={contract.statusName}
        color={cssColor(contract.statusBackground, 'var(--primary)')}
        textStyle={ribbon}
        size={80}
      >
        <span className={styles.rows}>
          <span>
            <span>no.{code}</span>
            <span>业务员：{signedBy}</span>
          </span>
          <b>{customerName}</b>
          <span>
            <strong>￥{realText(amount)}</strong>
            <Status
              text={contract.returnName}
              color={contract.returnColor}
              background={contract.returnBackground}
              isFramed
            />
          </span>
          <span>
            <span>开始日期：{begin}</span>
            <span>结束日期：{end}</span>
          </span>
        </span>
      </TriangleLabel>
    </TapCard>
  )
}
