import type { Context } from '../framework/component'
import { Contract, ContractDating, ContractProduct, ContractShowItemBean, ContractTrade } from '../model/contract'
import { ContractCustomerInvoice, CustomerInvoice, Invoice } from '../model/invoice'
import { listOf, maps, text } from '../model/record'
import { post, upload } from '../service/request'
import { customsOf } from './customs'
import { clientWrite, plainRead, read, write } from './operation'
import { choices, dataIn, options, pageOf, recordFrom } from './result'

export const getMyContracts = read('v1/contract/contracts', pageOf(Contract))
export const getMyPending = read('v1/contract/pending', pageOf(Contract))
export const getMyAllot = read('v1/contract/allot', pageOf(Contract))
export const getMyRecordList = read('v1/contractRecord/record', pageOf(ContractDating))
export const getMyTrades = read('v1/contract/trades', pageOf(ContractTrade))
export const getMyInvoices = read('v1/contract/invoices', pageOf(Invoice))

const products = pageOf(ContractProduct)
/** `totalMoney` is that of all pages. */
export const getMyProducts = read('v1/contract/getProduct', (answer = {}) => ({
  ...products(answer),
  ...('money' in answer && { totalMoney: text(answer, 'money') }),
}))

const module = listOf(ContractShowItemBean)
/** The contract as it came, and what else there is to say about it. */
export const getMyDetail = read(
  'v1/contract/detail/',
  recordFrom((answer) => {
    const data = dataIn(answer)
    return data && { data, module: module(answer, 'module') }
  }),
)
export const getCustoms = customsOf('contract')
export const getMySalesman = plainRead('v1/auth/user/getContractSalesman', choices)

/** Those who can sign a contract; `current` starts with the identifier of the signed-in user, if that is one of them. */
export const getMyUsers = plainRead(
  'v1/auth/user/allUsers',
  recordFrom(({ users, current }) =>
    users != null
      ? {
          users: options({ users }, 'users'),
          ...(Array.isArray(current) && current[0] > 0 && { current: current as readonly number[] }),
        }
      : undefined,
  ),
)

export const storeContract = clientWrite('v1/contract/store')
export const editContract = clientWrite('v1/contract/update')
export const assignContract = clientWrite('v1/contract/updateAssign')
export const deleteContract = clientWrite('v1/contract/destroy/')
export const storeContractPending = write('v1/contract/updateAudit')
export const storeContractRecord = write('v1/contractRecord/store')
export const storeContractInvoice = write('v1/cash/invoice/create')

export const uploadContractFile = (context: Context, image: Blob, imageName: string) =>
  upload(context, 'v1/cash/invoice/uploadFile', (answer) => answer, { image, imageName })

/** The products of a contract that an invoice can be asked for. */
export const getMyContractInvoiceDetail = (context: Context, contractID: string) =>
  post(
    context,
    'v1/cash/invoice/getProductsByContract',
    (answer) => (answer?.productSpec == null ? undefined : maps(answer, 'productSpec')),
    { fields: { contractID } },
  )

const invoicingPath = 'v1/customerInvoice/getCustomerInvoiceByCustomer'

/** What the customer last had on its invoices, to fill in a new request. */
export const getMyCustomerInvoice = (context: Context, customerId: string) =>
  post(
    context,
    invoicingPath,
    recordFrom((answer) => CustomerInvoice.fromJson({ ...answer, customerId })),
    { fields: { customerID: customerId } },
  )

/** The same for a request about one contract, whose own values hold over the saved ones. */
export const getMyContractCustomerInvoice = (
  context: Context,
  { customerId, contract, money }: Pick<ContractCustomerInvoice, 'customerId' | 'contract' | 'money'>,
) =>
  post(
    context,
    invoicingPath,
    recordFrom((answer) => ContractCustomerInvoice.fromJson({ ...answer, customerId, contract, money })),
    { fields: { customerID: customerId } },
  )
