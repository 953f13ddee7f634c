import type { Context } from '../framework/component'
import type { PlainRoute, Route, Routes } from '../framework/navigator'

type Identified = { readonly id: number | string }
type Named = Identified & { readonly name: string }
type ContractOf = { readonly detail: object }

/** What a screen may go without when it opens. */
type Optional<T> = { readonly [K in keyof T]?: T[K] }

declare module '../framework/navigator' {
  interface Routes {
    splash: NoArguments
    login: NoArguments
    register: NoArguments
    forget_password: NoArguments
    main: NoArguments
    dashboard: NoArguments
    setting: NoArguments
    userInfo: NoArguments
    editPassword: NoArguments
    loadUrl: { readonly title: string; readonly url: string }
    customerClient: { readonly three?: boolean; readonly seven?: boolean }
    customerSigning: NoArguments
    customerPublic: NoArguments
    customerSearch: NoArguments
    customerDating: NoArguments
    customerDetail: Named & { readonly type: string }
    customerInvoice: Optional<Identified>
    customerAdd: NoArguments
    customerEdit: Identified
    customerAddDating: Identified
    customerAddContact: Named
    customerEditContact: Named
    customerAddInvoice: Identified
    customerEditInvoice: Identified
    customerMap: { readonly lat: number; readonly lon: number }
    contract: NoArguments
    contractDetail: Identified & { readonly canInvoice: boolean; readonly type: 'contract' | 'allot' }
    contractRecord: ContractOf
    contractCreate: NoArguments
    contractEdit: Identified
    contractInvoice: ContractOf
    contractProduct: Identified
    contractRecordList: NoArguments
    contractPending: NoArguments
    contractPendingDetail: Identified
    contractAllot: NoArguments
    sale: NoArguments
    second: Identified
    saleCustomerList: { readonly type: string }
    saleProductList: NoArguments
    saleProductSpecList: Identified
    saleProductSuccess: NoArguments
    distribution: Identified
    purchase: Identified
    createSale: Optional<Identified>
    product: NoArguments
    productDetail: Identified
    bulletin: NoArguments
    bulletinDetail: { readonly bulletin: unknown }
    scheduleDetail: Identified
    scheduleCreate: NoArguments
    scheduleEdit: Identified
    tripAdd: NoArguments
    tripEditDating: Identified
    tripAddDating: Identified
    tripDetailed: Identified
    saleRanking: NoArguments
    teamRanking: NoArguments
    countTrend: NoArguments
    profitTrend: NoArguments
    expenses: NoArguments
  }
}

// One function for each common way from a screen to another. A missing identifier reads 0. Each tells whether the opened
// screen has changed something: it closes with the result true.

const open = async <R extends Route>(context: Context, route: R, args: Routes[R]): Promise<boolean> =>
  (await context.navigator.push(route, args)) === true

/** The screens that need an identifier and nothing else. */
type RecordRoute = { [R in Route]: Identified extends Routes[R] ? R : never }[Route]

const replace = (route: PlainRoute) => (context: Context) => context.navigator.replace(route)
const push = (route: PlainRoute) => (context: Context) => open(context, route, {})
const pushRecord = (route: RecordRoute) => (context: Context, id: number | undefined) =>
  open(context, route, { id: id ?? 0 })
const pushWith =
  <R extends Route>(route: R) =>
  (context: Context, args: Routes[R]) =>
    open(context, route, args)

export const toLogin = replace('login')
export const toRegister = replace('register')
export const toMain = replace('main')
export const toDashboard = replace('dashboard')
export const toCustomerSearch = replace('customerSearch')

export const toEditPassword = push('editPassword')
export const toExpenses = push('expenses')
export const toUserInfo = push('userInfo')
export const toSetting = push('setting')
export const toCustomerAdd = push('customerAdd')
export const toContractCreate = push('contractCreate')

export const toCustomerEdit = pushRecord('customerEdit')
export const toCustomerAddDating = pushRecord('customerAddDating')
export const toCustomerAddInvoice = pushRecord('customerAddInvoice')
export const toCustomerEditInvoice = pushRecord('customerEditInvoice')
export const toContractEdit = pushRecord('contractEdit')
export const toContractProduct = pushRecord('contractProduct')
export const toContractPendingDetail = pushRecord('contractPendingDetail')
export const toSaleDetail = pushRecord('second')
export const toProductDetail = pushRecord('productDetail')
export const toScheduleDetail = pushRecord('scheduleDetail')
export const toScheduleEdit = pushRecord('scheduleEdit')
export const toTripDetailed = pushRecord('tripDetailed')
export const toTripAddDating = pushRecord('tripAddDating')
export const toTripEdit = pushRecord('tripEditDating')

export const toLoadUrl = pushWith('loadUrl')
export const toCustomerMap = pushWith('customerMap')
export const toCustomerAddContact = pushWith('customerAddContact')
export const toEditContacts = pushWith('customerEditContact')

export const toBulletinDetail = (context: Context, bulletin: unknown) => open(context, 'bulletinDetail', { bulletin })

export const toContractInvoice = (context: Context, detail: object) => open(context, 'contractInvoice', { detail })

export const toContractRecord = (context: Context, detail: object) => open(context, 'contractRecord', { detail })

export const toContractDetail = (
  context: Context,
  { id, canInvoice }: { readonly id: number; readonly canInvoice: boolean },
  type: Routes['contractDetail']['type'],
) => open(context, 'contractDetail', { id, canInvoice, type })

export const toCustomerDetail = (context: Context, { id = 0, name = '' }: Optional<Named>, type: string) =>
  open(context, 'customerDetail', { id, name, type })
