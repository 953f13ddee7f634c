import type { AnyPage } from './framework/component'
import type { Route } from './framework/navigator'
import { LoginPage } from './pages/login_page/page'
import { SplashPage } from './pages/splash_page/page'

// The first two screens come with the app itself, the code of the others is fetched ahead or when they open: one piece
// for each area.
const screen =
  <N extends string>(load: () => Promise<Record<N, AnyPage>>, name: N) =>
  async () => ({ name, page: (await load())[name] })

export const routes: Readonly<Record<Route, ReturnType<typeof screen>>> = {
  splash: async () => ({ name: 'SplashPage', page: SplashPage }),
  login: async () => ({ name: 'LoginPage', page: LoginPage }),
  main: screen(() => import('./pages/main_page/page'), 'MainPage'),
  register: screen(() => import('./pages/register_page/page'), 'RegisterPage'),
  forget_password: screen(() => import('./pages/forget_password_page/page'), 'ForgetPasswordPage'),
  dashboard: screen(() => import('./pages/dashboard_page/page'), 'DashboardPage'),
  setting: screen(() => import('./pages/setting_page/page'), 'SettingPage'),
  userInfo: screen(() => import('./pages/user_info_page/page'), 'UserInfoPage'),
  editPassword: screen(() => import('./pages/edit_password_page/page'), 'EditPasswordPage'),
  countTrend: screen(() => import('./pages/dashboard_page/trends/page'), 'CountTrendPage'),
  profitTrend: screen(() => import('./pages/dashboard_page/trends/page'), 'ProfitTrendPage'),
  product: screen(() => import('./pages/product_page/page'), 'ProductPage'),
  productDetail: screen(() => import('./pages/product_page/detail/page'), 'ProductDetailPage'),
  saleRanking: screen(() => import('./pages/report_page/page'), 'SaleRankingPage'),
  teamRanking: screen(() => import('./pages/report_page/page'), 'TeamRankingPage'),
  expenses: screen(() => import('./pages/dashboard_page/expenses/page'), 'ExpensesPage'),
  loadUrl: screen(() => import('./pages/url_page/page'), 'UrlPage'),
  customerClient: screen(() => import('./pages/customer/client_page/page'), 'ClientPage'),
  customerSigning: screen(() => import('./pages/customer/signing_page/page'), 'SigningPage'),
  customerPublic: screen(() => import('./pages/customer/public_page/page'), 'PublicPage'),
  customerSearch: screen(() => import('./pages/customer/search_page/page'), 'SearchPage'),
  customerInvoice: screen(() => import('./pages/customer/invoice_page/page'), 'CustomerInvoicePage'),
  contractInvoice: screen(() => import('./pages/customer/invoice_page/page'), 'ContractInvoicePage'),
  customerAdd: screen(() => import('./pages/customer/customer_form_page/page'), 'AddCustomerPage'),
  customerEdit: screen(() => import('./pages/customer/customer_form_page/page'), 'EditCustomerPage'),
  customerAddDating: screen(() => import('./pages/customer/dating_form_page/page'), 'AddDatingPage'),
  customerAddContact: screen(() => import('./pages/customer/contact_form_page/page'), 'AddContactPage'),
  customerEditContact: screen(() => import('./pages/customer/contact_form_page/page'), 'EditContactPage'),
  customerDetail: screen(() => import('./pages/customer/detail/page'), 'CustomerDetailPage'),
  customerAddInvoice: screen(() => import('./pages/customer/invoice_title_page/page'), 'AddInvoicePage'),
  customerEditInvoice: screen(() => import('./pages/customer/invoice_title_page/page'), 'EditInvoicePage'),
  scheduleDetail: screen(() => import('./pages/office/schedule_detail_page/page'), 'ScheduleDetailPage'),
  customerDating: screen(() => import('./pages/customer/dating_page/page'), 'DatingPage'),
  saleCustomerList: screen(() => import('./pages/sale_page/create/customer_list'), 'CustomerListPage'),
  saleProductList: screen(() => import('./pages/sale_page/create/product_list'), 'ProductListPage'),
  saleProductSpecList: screen(() => import('./pages/sale_page/create/product_spec'), 'ProductSpecPage'),
  saleProductSuccess: screen(() => import('./pages/sale_page/create/success'), 'SuccessPage'),
  contract: screen(() => import('./pages/contract_page/lists'), 'ContractPage'),
  contractPending: screen(() => import('./pages/contract_page/lists'), 'ContractPendingPage'),
  contractAllot: screen(() => import('./pages/contract_page/lists'), 'ContractAllotPage'),
  contractRecordList: screen(() => import('./pages/contract_page/lists'), 'ContractDatingListPage'),
  contractProduct: screen(() => import('./pages/contract_page/product_page'), 'ContractProductPage'),
  sale: screen(() => import('./pages/sale_page/page'), 'SalePage'),
  second: screen(() => import('./pages/sale_page/detail/page'), 'SecondPage'),
  createSale: screen(() => import('./pages/sale_page/create/page'), 'CreateSalePage'),
  distribution: screen(() => import('./pages/sale_page/distribution'), 'SaleDistributionPage'),
  purchase: screen(() => import('./pages/sale_page/purchase'), 'SalePurchasePage'),
  tripDetailed: screen(() => import('./pages/office/trip_detail_page/page'), 'TripDetailPage'),
  tripAdd: screen(() => import('./pages/office/trip_form_page/page'), 'TripCreatePage'),
  tripAddDating: screen(() => import('./pages/office/trip_form_page/page'), 'AddTripPage'),
  tripEditDating: screen(() => import('./pages/office/trip_form_page/page'), 'TripEditPage'),
  scheduleCreate: screen(() => import('./pages/office/schedule_form_page/page'), 'CreateSchedulePage'),
  scheduleEdit: screen(() => import('./pages/office/schedule_form_page/page'), 'EditSchedulePage'),
  bulletin: screen(() => import('./pages/bulletin_page/bulletin_list/page'), 'BulletinPage'),
  bulletinDetail: screen(() => import('./pages/bulletin_page/page'), 'BulletinDetailPage'),
  customerMap: screen(() => import('./pages/office/customer_map_page/page'), 'CustomerMapPage'),
  contractDetail: screen(() => import('./pages/contract_page/detail_page/page'), 'ContractDetailPage'),
  contractPendingDetail: screen(
    () => import('./pages/contract_page/pending_detail_page/page'),
    'ContractPendingDetailPage',
  ),
  contractRecord: screen(() => import('./pages/contract_page/record_page/page'), 'ContractRecordPage'),
  contractCreate: screen(() => import('./pages/contract_page/form_page/page'), 'ContractAddPage'),
  contractEdit: screen(() => import('./pages/contract_page/form_page/page'), 'ContractEditPage'),
}

/** Fetches the code of screens, or of all, one by one. */
export async function fetchAhead(screens = Object.keys(routes) as Route[]): Promise<void> {
  for (const route of screens) await routes[route]().catch(() => {}) // It is fetched when it opens.
}
