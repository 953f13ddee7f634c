import { readArguments } from '../../../common/opened_with'
import { PageFrame } from '../../../components/common_detail_edit/page_frame'
import { page, reducerOf, slotsOf } from '../../../framework/component'
import { Slot } from '../../../framework/view'
import { ContractProductsAction, contractProducts } from '../component/products'
import styles from './page.module.css'

interface ContractProductState {
  readonly id: number
  readonly contractProductsState: ReturnType<typeof contractProducts.initState>
  /** What all products come to, as the server says. */
  readonly total: string
}

const { slot, field } = slotsOf<ContractProductState>()
const slots = { product_component: slot(contractProducts.component, field('contractProductsState')) }

/** What a contract is about, and what it comes to. */
export const ContractProductPage = page<ContractProductState>({
  initState: (args) => ({
    id: readArguments(args).id,
    contractProductsState: contractProducts.initState(args),
    total: '',
  }),
  slots,
  buildReducer: reducerOf((on, put) => on(ContractProductsAction.changeTotal, put('total'))),
  buildView: ({ state: { id, total }, context }) => (
    <PageFrame
      context={context}
      title="合同产品"
      bottom={
        <p className={styles.total}>
          产品总计：<strong>{total || '--'}元</strong>
        </p>
      }
    >
      {id > 0 && <Slot of={slots.product_component} />}
    </PageFrame>
  ),
})
