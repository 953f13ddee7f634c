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
    customerDetail: Named & { readonly type: string; readonly clientType: number }
    customerInvoice: Optional<Identified>
    customerAdd: NoArguments
    customerEdit: Identified
    customerAddDating: Identified
    customerAddContact: Named
    customerEditContact: Named
    customerAddInvoice: Identified
    customerEditInvoice: Identified
    customerMap: Identified & { readonly lat: unknown; readonly lon: unknown; readonly city: unknown }
    contract: NoArguments
    contractDetail: Identified & { readonly customer: number; readonly canInvoice: boolean; readonly type: string }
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

// One function for each common way from a screen to another. A missing identifier reads 0.

type Callback = () => void
type Id = number | string | null | undefined

const replace = (route: PlainRoute) => (context: Context) => context.navigator.replace(route)
const push = (route: PlainRoute) => (context: Context) => open(context, route, {})

/** Opens a screen; `onTrue` runs when it closes with the result true. */
function open<R extends Route>(context: Context, route: R, args: Routes[R], onTrue?: Callback): void {
  void context.navigator.push(route, args).then((result) => {
    if (result === true) onTrue?.()
  })
}

export const toLogin = replace('login')
export const toRegister = replace('register')
export const toMain = replace('main')
export const toDashboard = replace('dashboard')
export const toCustomerSearch = replace('customerSearch')
export const toEditPassword = push('editPassword')
export const toExpenses = push('expenses')
export const toUserInfo = push('userInfo')
export const toSetting = push('setting')

interface Refresh {
  readonly refresh?: Callback
}

interface Added {
  readonly addCallback?: Callback
}

export const toCustomerAdd = (context: Context, { refresh }: Refresh = {}) => open(context, 'customerAdd', {}, refresh)

export const toContractCreate = (context: Context, { refresh }: Refresh = {}) =>
  open(context, 'contractCreate', {}, refresh)

export const toCustomerAddInvoice = (context: Context, id?: Id, { refresh }: Refresh = {}) =>
  open(context, 'customerAddInvoice', { id: id ?? 0 }, refresh)

export const toCustomerEditInvoice = (context: Context, id?: Id) =>
  open(context, 'customerEditInvoice', { id: id ?? 0 })

export const toContractProduct = (context: Context, id?: Id) => open(context, 'contractProduct', { id: id ?? 0 })

export const toTripDetailed = (context: Context, id?: Id) => open(context, 'tripDetailed', { id: id ?? '0' })

export const toBulletinDetail = (context: Context, bulletin: unknown) => open(context, 'bulletinDetail', { bulletin })

export const toCustomerMap = (context: Context, id: Id, lat: unknown, lon: unknown, city: unknown) =>
  open(context, 'customerMap', { id: id ?? '0', lat, lon, city })

export const toCustomerAddContact = (context: Context, id?: Id, name?: string | null, { refresh }: Refresh = {}) =>
  open(context, 'customerAddContact', { id: id ?? 0, name: name ?? '' }, refresh)

export const toLoadUrl = (context: Context, { title = '', url = '' }: { title?: string; url?: string } = {}) =>
  open(context, 'loadUrl', { title, url })

export const toCustomerEdit = (context: Context, id: Id, { refresh }: Refresh = {}) =>
  open(context, 'customerEdit', { id: id ?? 0 }, refresh)

export const toScheduleEdit = (context: Context, id: Id, { refresh }: Refresh = {}) =>
  open(context, 'scheduleEdit', { id: id ?? 0 }, refresh)

export const toTripEdit = (context: Context, id: Id, { refresh }: Refresh = {}) =>
  open(context, 'tripEditDating', { id: id ?? 0 }, refresh)

export const toContractEdit = (context: Context, id: Id, { refresh }: Refresh = {}) =>
  open(context, 'contractEdit', { id: id ?? 0 }, refresh)

export const toContractPendingDetail = (context: Context, id: Id, { refresh }: Refresh = {}) =>
  open(context, 'contractPendingDetail', { id: id ?? 0 }, refresh)

export const toEditContacts = (context: Context, id: Id, name?: string | null, { refresh }: Refresh = {}) =>
  open(context, 'customerEditContact', { id: id ?? 0, name: name ?? '' }, refresh)

export const toCustomerAddDating = (context: Context, id: Id, { addCallback }: Added = {}) =>
  open(context, 'customerAddDating', { id: id ?? 0 }, addCallback)

export const toTripAddDating = (context: Context, id: Id, { addCallback }: Added = {}) =>
  open(context, 'tripAddDating', { id: id ?? 0 }, addCallback)

export const toContractInvoice = (context: Context, detail?: object | null, { refresh }: Refresh = {}) =>
  open(context, 'contractInvoice', { detail: detail ?? {} }, refresh)

export const toContractRecord = async (context: Context, detail?: object | null, { refresh }: Refresh = {}) =>
  open(context, 'contractRecord', { detail: detail ?? {} }, refresh)

export const toContractDetail = (
  context: Context,
  id: Id,
  customer?: number | null,
  canInvoice?: boolean | null,
  type?: string | null,
  { refresh }: Refresh = {},
) =>
  open(
    context,
    'contractDetail',
    { id: id ?? 0, customer: customer ?? 0, canInvoice: canInvoice ?? false, type: type ?? 'contract' },
    refresh,
  )

export const toCustomerDetail = (
  context: Context,
  id: Id,
  type: string,
  { clientType = 0, name = '客户详情', refresh }: Refresh & { clientType?: number; name?: string } = {},
) => open(context, 'customerDetail', { id: id ?? '0', clientType, type, name }, refresh)
