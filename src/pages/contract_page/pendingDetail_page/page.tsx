import { getMyDetail, storeContractPending } from '../../../api/contract'
import { cssColor } from '../../../common/colors'
import { lines } from '../../../components/form_builder/fields'
import { Picture } from '../../../components/pictures/picture'
import { operate } from '../../../components/record_page/operate'
import { type RecordState, recordPage } from '../../../components/record_page/record_page'
import { type Context, slotsOf } from '../../../framework/component'
import type { Arguments } from '../../../framework/navigator'
import { Slot } from '../../../framework/view'
import { type JsonMap, text } from '../../../model/record'
import { Dialog } from '../../../toolkit/dialog'
import { Form } from '../../../toolkit/form/form'
import { FormKey } from '../../../toolkit/form/form_key'
import { contractProducts } from '../component/products'
import type { ContractRecord } from '../detail_page/tabs'
import styles from './page.module.css'

const initParts = (args: Arguments) => ({
  contractProductsState: contractProducts.initState(args),
  /** An opinion outlasts a refusal. */
  formKey: new FormKey(),
})

type State = RecordState<ContractRecord> & ReturnType<typeof initParts>

const { slot, field } = slotsOf<State>()
const slots = { product_component: slot(contractProducts.component, field('contractProductsState')) }

const facts = {
  code: '合同编号',
  name: '合同名称',
  signedByName: '签署人',
  statusName: '状态',
  returnName: '收款',
  signedDate: '签署日期',
  end: '结束时间',
}

/** A contract that waits for somebody to say yes or no. */
export const ContractPendingDetailPage = recordPage('ContractPendingDetail', {
  title: '审核',
  icon: 'back',
  initState: initParts,
  slots,
  load: getMyDetail,
  view: ({ data }: ContractRecord) => (
    <header className={styles.header}>
      <Picture name="assets/images/contract/hetong.png" size={35} />
      <p>
        <strong>{text(data, 'signedByName')}的合同审批</strong>
        <span style={{ color: cssColor(text(data, 'statusColor'), '') }}>{text(data, 'statusName') || '待审核'}</span>
      </p>
      <p>{text(data, 'name')}</p>
      <p>NO.{text(data, 'code')}</p>
    </header>
  ),
  tabs: () => ({
    基本信息: ({ data }) => (
      <div className={styles.facts}>
        {Object.entries(facts).map(([key, label]) => (
          <p key={key}>
            {label}：{text(data, key)}
          </p>
        ))}
      </div>
    ),
    合同产品: () => <Slot of={slots.product_component} />,
  }),
  bottom: ({ data }, { context }) => (
    <nav className={styles.decisions}>
      {data.canAudit === true && (
        <>
          <button type="button" onClick={() => decide(context, data, '1')}>
            同意
          </button>
          <button type="button" onClick={() => decide(context, data, '0')}>
            拒绝
          </button>
        </>
      )}
    </nav>
  ),
})

/** `finding` is "1" for a yes and "0" for a no. */
async function decide(context: Context<State>, { id }: JsonMap, finding: string) {
  const { formKey } = context.state
  const button = await context.navigator.show<number>((entry) => (
    <Dialog
      entry={entry}
      title="审核"
      buttons={['确定', '取消']}
      mayClose={async (tapped) => tapped > 0 || formKey.validate()}
    >
      <Form formKey={formKey}>{lines('opinion', '审核意见', 200, { enterKeyHint: 'done' })}</Form>
    </Dialog>
  )).result
  if (button !== 0) return formKey.reset()
  await operate(context, {
    change: [storeContractPending, { ...formKey.values, finding, id }],
    done: () => context.navigator.close(true),
  })
}
