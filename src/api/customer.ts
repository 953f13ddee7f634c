import { Contract } from '../model/contract'
import { Contact, Customer } from '../model/customer'
import { CustomerDating } from '../model/customer_dating'
import { Invoice } from '../model/invoice'
import { listOf, RawMap, record, textForm } from '../model/record'
import { Sales } from '../model/sales'
import { customsOf } from './customs'
import { clientWrite, plainRead, read, write } from './operation'
import { dataListIfAny, dataRecord, pageOf, rawMap, statusRecord, successFlag, wholeRecord } from './result'

export const getClient = read('v1/customer/client', pageOf(Customer))
export const getPublic = read('v1/customer/public', pageOf(Customer))
export const getSignings = read('v1/customer/signing', pageOf(Customer))
export const queryRep = read('v1/customer/search', pageOf(Customer))
export const getContracts = read('v1/contract/getContract', pageOf(Contract))
export const getSales = read('v1/porder/getOrderLists', pageOf(Sales))
export const getCustomer = read('v1/customer/customer', pageOf(RawMap))
export const getSigning = read('v1/customer/signing', pageOf(RawMap))

/** The choices of a setting, such as all customer states; nothing when no answer tells them. */
export const getStatus = read(
  'v1/system/config/getConfigs',
  dataListIfAny(listOf(record({ label: textForm, value: textForm }))),
)
export const getCustoms = customsOf('customer')
export const getMyStatus = read('v1/contact/getStatus/', wholeRecord)
export const getAreaList = read('v1/customer/getAreaList', rawMap)
export const getSalesmanUser = plainRead('v1/auth/user/getSalesman', rawMap)

export const getDetail = read('v1/customer/show/', dataRecord)

export const keep = write('v1/customer/keep', rawMap)
export const noKeep = write('v1/customer/nokeep', rawMap)
export const receive = write('v1/customer/receive', rawMap, { showError: true })
export const intoCommunal = write('v1/customer/communal', rawMap)
export const transferCustomer = clientWrite('v1/customer/transfer', rawMap)
export const deleteCustomer = clientWrite('v1/customer/destroy/', rawMap)
export const storeCustom = clientWrite('v1/customer/store', successFlag, { showError: true })
export const updateCustom = write('v1/customer/update', statusRecord)

/** Nothing when no answer tells whether there are any. */
export const getContacts = read('v1/contact/getContact/', dataListIfAny(listOf(Contact)))
export const getShowContacts = read('v1/contact/show/', wholeRecord)
export const getContactCustom = customsOf('contact')
export const storeContact = write('v1/contact/store', statusRecord)
export const editContact = write('v1/contact/update', statusRecord)
export const deleteContact = clientWrite('v1/contact/destroy/', rawMap)

export const getDatings = read('v1/dating/getDatings', pageOf(CustomerDating))
export const getDatingList = read('v1/dating/datingList', pageOf(CustomerDating))
export const addDatingStore = write('v1/dating/store', statusRecord)

export const getMyInvoices = read('v1/cash/invoice/list', pageOf(Invoice))
export const getCustomerInvoiceByCustomer = read('v1/customerInvoice/getCustomerInvoiceByCustomer', wholeRecord)
export const addInvoice = write('v1/customerInvoice/addCustomerInvoice', statusRecord)
export const updateInvoice = write('v1/customerInvoice/updateCustomerInvoice', statusRecord)
