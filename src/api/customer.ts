import { Contract } from '../model/contract'
import { AreaCustomer, Contact, Customer } from '../model/customer'
import { CustomerDating } from '../model/customer_dating'
import { Invoice } from '../model/invoice'
import { listOf, RawMap } from '../model/record'
import { Sales } from '../model/sales'
import { customsOf } from './customs'
import { clientWrite, plainRead, read, write } from './operation'
import { choices, dataRecord, pageOf, perhapsList, recordFrom, wholeRecord } from './result'

export const getClient = read('v1/customer/client', pageOf(Customer))
export const getPublic = read('v1/customer/public', pageOf(Customer))
export const getSignings = read('v1/customer/signing', pageOf(Customer))
export const queryRep = read('v1/customer/search', pageOf(Customer))
export const getContracts = read('v1/contract/getContract', pageOf(Contract))
export const getSales = read('v1/porder/getOrderLists', pageOf(Sales))
export const getCustomer = read('v1/customer/customer', pageOf(RawMap))
export const getSigning = read('v1/customer/signing', pageOf(RawMap))

/** The choices of a setting, such as all customer states; nothing when no list came. */
export const getStatus = read('v1/system/config/getConfigs', choices)
export const getCustoms = customsOf('customer')
export const getMyStatus = read('v1/contact/getStatus/', wholeRecord)
/** The customers around a place. An answer without a list means that nobody is near. */
export const getAreaList = read(
  'v1/customer/getAreaList',
  recordFrom((answer) => listOf(AreaCustomer)(answer, 'data')),
)
export const getSalesmanUser = plainRead('v1/auth/user/getSalesman', choices)

export const getDetail = read('v1/customer/show/', dataRecord)

export const keep = write('v1/customer/keep')
export const noKeep = write('v1/customer/nokeep')
export const receive = write('v1/customer/receive', { showError: true })
export const intoCommunal = write('v1/customer/communal')
export const transferCustomer = clientWrite('v1/customer/transfer')
export const deleteCustomer = clientWrite('v1/customer/destroy/')
export const storeCustom = clientWrite('v1/customer/store', { showError: true })
export const updateCustom = write('v1/customer/update')

export const getContacts = read('v1/contact/getContact/', perhapsList(listOf(Contact)))
export const getShowContacts = read('v1/contact/show/', wholeRecord)
export const getContactCustom = customsOf('contact')
export const storeContact = write('v1/contact/store')
export const editContact = write('v1/contact/update')
export const deleteContact = clientWrite('v1/contact/destroy/')

export const getDatings = read('v1/dating/getDatings', pageOf(CustomerDating))
export const getDatingList = read('v1/dating/datingList', pageOf(CustomerDating))
export const addDatingStore = write('v1/dating/store')

export const getMyInvoices = read('v1/cash/invoice/list', pageOf(Invoice))
export const getCustomerInvoiceByCustomer = read('v1/customerInvoice/getCustomerInvoiceByCustomer', wholeRecord)
export const addInvoice = write('v1/customerInvoice/addCustomerInvoice')
export const updateInvoice = write('v1/customerInvoice/updateCustomerInvoice')
