import type { AnyPage } from './framework/component'
import type { Route } from './framework/navigator'
import { LoginPage } from './pages/account/login_page/page'
import { SplashPage } from './pages/account/splash_page/page'

// The first two screens come with the app itself, the code of the others is fetched ahead or when they open: one piece
// for each area.
const screen =
  <N extends string>(load: () => Promise<Record<N, AnyPage>>, name: N) =>
  async () => ({ name, page: (await load())[name] })

export const routes: Readonly<Record<Route, ReturnType<typeof screen>>> = {
  splash: async () => ({ name: 'SplashPage', page: SplashPage }),
  login: async () => ({ name: 'LoginPage', page: LoginPage }),
  register: screen(() => import('./pages/account/register_page/page'), 'RegisterPage'),
  forget_password: screen(() => import('./pages/account/forget_password_page/page'), 'ForgetPasswordPage'),
  main: screen(() => import('./pages/board/main_page/page'), 'MainPage'),
  dashboard: screen(() => import('./pages/board/dashboard_page/page'), 'DashboardPage'),
  setting: screen(() => import('./pages/account/setting_page/page'), 'SettingPage'),
  userInfo: screen(() => import('./pages/account/user_info_page/page'), 'UserInfoPage'),
  editPassword: screen(() => import('./pages/account/edit_password_page/page'), 'EditPasswordPage'),
  loadUrl: screen(() => import('./pages/account/url_page/page'), 'UrlPage'),
  customerClient: screen(() => import('./pages/customer/client_page/page'), 'ClientPage'),
  customerSigning: screen(() => import('./pages/customer/signing_page/page'), 'SigningPage'),
  customerPublic: screen(() => import('./pages/customer/public_page/page'), 'PublicPage'),
  customerSearch: screen(() => import('./pages/customer/search_page/page'), 'SearchPage'),
  customerDating: screen(() => import('./pages/customer/dating_page/page'), 'DatingPage'),
  customerDetail: screen(() => import('./pages/customer/detail_page/page'), 'CustomerDetailPage'),
  customerInvoice: screen(() => import('./pages/customer/invoice_page/page'), 'CustomerInvoicePage'),
  customerAdd: screen(() => import('./pages/customer/form_page/page'), 'AddCustomerPage'),
  customerEdit: screen(() => import('./pages/customer/form_page/page'), 'EditCustomerPage'),
  customerAddDating: screen(() => import('./pages/customer/dating_form_page/page'), 'AddDatingPage'),
  customerAddContact: screen(() => import('./pages/customer/contact_form_page/page'), 'AddContactPage'),
  customerEditContact: screen(() => import('./pages/customer/contact_form_page/page'), 'EditContactPage'),
  customerAddInvoice: screen(() => import('./pages/customer/invoice_title_page/page'), 'AddInvoicePage'),
  customerEditInvoice: screen(() => import('./pages/customer/invoice_title_page/page'), 'EditInvoicePage'),
  customerMap: screen(() => import('./pages/office/customer_map_page/page'), 'CustomerMapPage'),
  contract: screen(() => import('./pages/contract/list_page/page'), 'ContractPage'),
  contractDetail: screen(() => import('./pages/contract/detail_page/page'), 'ContractDetailPage'),
  contractRecord: screen(() => import('./pages/contract/dating_form_page/page'), 'ContractRecordPage'),
  contractCreate: screen(() => import('./pages/contract/form_page/page'), 'ContractAddPage'),
  contractEdit: screen(() => import('./pages/contract/form_page/page'), 'ContractEditPage'),
  contractInvoice: screen(() => import('./pages/customer/invoice_page/page'), 'ContractInvoicePage'),
  contractProduct: screen(() => import('./pages/contract/product_page/page'), 'ContractProductPage'),
  contractRecordList: screen(() => import('./pages/contract/list_page/page'), 'ContractDatingListPage'),
  contractPending: screen(() => import('./pages/contract/list_page/page'), 'ContractPendingPage'),
  contractPendingDetail: screen(() => import('./pages/contract/pending_detail_page/page'), 'ContractPendingDetailPage'),
  contractAllot: screen(() => import('./pages/contract/list_page/page'), 'ContractAllotPage'),
  sale: screen(() => import('./pages/sale/list_page/page'), 'SalePage'),
  second: screen(() => import('./pages/sale/detail_page/page'), 'SecondPage'),
  saleCustomerList: screen(() => import('./pages/sale/customer_list_page/page'), 'CustomerListPage'),
  saleProductList: screen(() => import('./pages/sale/product_list_page/page'), 'ProductListPage'),
  saleProductSpecList: screen(() => import('./pages/sale/product_spec_page/page'), 'ProductSpecPage'),
  saleProductSuccess: screen(() => import('./pages/sale/success_page/page'), 'SuccessPage'),
  distribution: screen(() => import('./pages/sale/quantity_page/page'), 'SaleDistributionPage'),
  purchase: screen(() => import('./pages/sale/quantity_page/page'), 'SalePurchasePage'),
  createSale: screen(() => import('./pages/sale/form_page/page'), 'CreateSalePage'),
  product: screen(() => import('./pages/product/list_page/page'), 'ProductPage'),
  productDetail: screen(() => import('./pages/product/detail_page/page'), 'ProductDetailPage'),
  bulletin: screen(() => import('./pages/office/bulletin_page/page'), 'BulletinPage'),
  bulletinDetail: screen(() => import('./pages/account/url_page/page'), 'BulletinDetailPage'),
  scheduleDetail: screen(() => import('./pages/office/schedule_detail_page/page'), 'ScheduleDetailPage'),
  scheduleCreate: screen(() => import('./pages/office/schedule_form_page/page'), 'CreateSchedulePage'),
  scheduleEdit: screen(() => import('./pages/office/schedule_form_page/page'), 'EditSchedulePage'),
  tripAdd: screen(() => import('./pages/office/trip_form_page/page'), 'TripCreatePage'),
  tripEditDating: screen(() => import('./pages/office/trip_form_page/page'), 'TripEditPage'),
  tripAddDating: screen(() => import('./pages/office/trip_form_page/page'), 'AddTripPage'),
  tripDetailed: screen(() => import('./pages/office/trip_detail_page/page'), 'TripDetailPage'),
  saleRanking: screen(() => import('./pages/board/ranking_page/page'), 'SaleRankingPage'),
  teamRanking: screen(() => import('./pages/board/ranking_page/page'), 'TeamRankingPage'),
  countTrend: screen(() => import('./pages/board/trend_page/page'), 'CountTrendPage'),
  profitTrend: screen(() => import('./pages/board/trend_page/page'), 'ProfitTrendPage'),
  expenses: screen(() => import('./pages/account/expenses_page/page'), 'ExpensesPage'),
}

/** Fetches the code of screens, or of all, one by one. */
export async function fetchAhead(screens = Object.keys(routes) as Route[]): Promise<void> {
  for (const route of screens) await routes[route]().catch(() => {}) // It is fetched when it opens.
}
