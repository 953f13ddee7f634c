import type { AnyPage } from './framework/component'
import type { Route } from './framework/navigator'
import { LoginPage } from './pages/login_page/page'
import { SplashPage } from './pages/splash_page/page'

// The first two screens come with the app itself, the code of the others is fetched ahead or when they open: one piece
// for each area.
function screen<N extends string>(load: () => Promise<Record<N, AnyPage>>, name: N) {
  // Kept: an import takes a moment even of code that is there, and the screen would come a picture later.
  let area: Record<N, AnyPage> | undefined
  return async () => {
    area ??= await load()
    return { name, page: area[name] }
  }
}

export const routes: Readonly<Record<Route, ReturnType<typeof screen>>> = {
  splash: async () => ({ name: 'SplashPage', page: SplashPage }),
  login: async () => ({ name: 'LoginPage', page: LoginPage }),
  register: screen(() => import('./pages/register_page/page'), 'RegisterPage'),
  forget_password: screen(() => import('./pages/forget_password_page/page'), 'ForgetPasswordPage'),
  main: screen(() => import('./pages/main_page/page'), 'MainPage'),
  dashboard: screen(() => import('./pages/dashboard_page/page'), 'DashboardPage'),
  setting: screen(() => import('./pages/setting_page/page'), 'SettingPage'),
  userInfo: screen(() => import('./pages/user_info_page/page'), 'UserInfoPage'),
  editPassword: screen(() => import('./pages/edit_password_page/page'), 'EditPasswordPage'),
  loadUrl: screen(() => import('./pages/url_page/page'), 'UrlPage'),
  customerClient: screen(() => import('./pages/customer/client_page/page'), 'ClientPage'),
  customerSigning: screen(() => import('./pages/customer/signing_page/page'), 'SigningPage'),
  customerPublic: screen(() => import('./pages/customer/public_page/page'), 'PublicPage'),
  customerSearch: screen(() => import('./pages/customer/search_page/page'), 'SearchPage'),
  customerDating: screen(() => import('./pages/customer/dating_page/page'), 'DatingPage'),
  customerDetail: screen(() => import('./pages/customer/detail/page'), 'CustomerDetailPage'),
  customerInvoice: screen(() => import('./pages/customer/invoice_page/page'), 'CustomerInvoicePage'),
  customerAdd: screen(() => import('./pages/customer/form_page/page'), 'AddCustomerPage'),
  customerEdit: screen(() => import('./pages/customer/form_page/page'), 'EditCustomerPage'),
  customerAddDating: screen(() => import('./pages/customer/dating_form_page/page'), 'AddDatingPage'),
  customerAddContact: screen(() => import('./pages/customer/contact_form_page/page'), 'AddContactPage'),
  customerEditContact: screen(() => import('./pages/customer/contact_form_page/page'), 'EditContactPage'),
  customerAddInvoice: screen(() => import('./pages/customer/invoice_title_page/page'), 'AddInvoicePage'),
  customerEditInvoice: screen(() => import('./pages/customer/invoice_title_page/page'), 'EditInvoicePage'),
  customerMap: screen(() => import('./pages/office/customer_map_page/page'), 'CustomerMapPage'),
  contract: screen(() => import('./pages/contract_page/list_page/page'), 'ContractPage'),
  contractDetail: screen(() => import('./pages/contract_page/detail_page/page'), 'ContractDetailPage'),
  contractRecord: screen(() => import('./pages/contract_page/record_page/page'), 'ContractRecordPage'),
  contractCreate: screen(() => import('./pages/contract_page/form_page/page'), 'ContractAddPage'),
  contractEdit: screen(() => import('./pages/contract_page/form_page/page'), 'ContractEditPage'),
  contractInvoice: screen(() => import('./pages/customer/invoice_page/page'), 'ContractInvoicePage'),
  contractProduct: screen(() => import('./pages/contract_page/product_page/page'), 'ContractProductPage'),
  contractRecordList: screen(() => import('./pages/contract_page/list_page/page'), 'ContractDatingListPage'),
  contractPending: screen(() => import('./pages/contract_page/list_page/page'), 'ContractPendingPage'),
  contractPendingDetail: screen(
    () => import('./pages/contract_page/pendingDetail_page/page'),
    'ContractPendingDetailPage',
  ),
  contractAllot: screen(() => import('./pages/contract_page/list_page/page'), 'ContractAllotPage'),
  sale: screen(() => import('./pages/sale_page/commponents/saleList/page'), 'SalePage'),
  second: screen(() => import('./pages/sale_page/commponents/saleDetail/page'), 'SecondPage'),
  saleCustomerList: screen(() => import('./pages/sale_page/commponents/create/customerList/page'), 'CustomerListPage'),
  saleProductList: screen(() => import('./pages/sale_page/commponents/create/productList/page'), 'ProductListPage'),
  saleProductSpecList: screen(() => import('./pages/sale_page/commponents/create/productSpec/page'), 'ProductSpecPage'),
  saleProductSuccess: screen(() => import('./pages/sale_page/commponents/create/success/page'), 'SuccessPage'),
  distribution: screen(() => import('./pages/sale_page/commponents/quantity_page/page'), 'SaleDistributionPage'),
  purchase: screen(() => import('./pages/sale_page/commponents/quantity_page/page'), 'SalePurchasePage'),
  createSale: screen(() => import('./pages/sale_page/commponents/create/page'), 'CreateSalePage'),
  product: screen(() => import('./pages/product_page/commponents/productList/page'), 'ProductPage'),
  productDetail: screen(() => import('./pages/product_page/commponents/productDetail/page'), 'ProductDetailPage'),
  bulletin: screen(() => import('./pages/bulletin_page/page'), 'BulletinPage'),
  bulletinDetail: screen(() => import('./pages/url_page/page'), 'BulletinDetailPage'),
  scheduleDetail: screen(() => import('./pages/office/schedule_detail_page/page'), 'ScheduleDetailPage'),
  scheduleCreate: screen(() => import('./pages/office/schedule_form_page/page'), 'CreateSchedulePage'),
  scheduleEdit: screen(() => import('./pages/office/schedule_form_page/page'), 'EditSchedulePage'),
  tripAdd: screen(() => import('./pages/office/trip_form_page/page'), 'TripCreatePage'),
  tripEditDating: screen(() => import('./pages/office/trip_form_page/page'), 'TripEditPage'),
  tripAddDating: screen(() => import('./pages/office/trip_form_page/page'), 'AddTripPage'),
  tripDetailed: screen(() => import('./pages/office/trip_detail_page/page'), 'TripDetailPage'),
  saleRanking: screen(() => import('./pages/report_page/page'), 'SaleRankingPage'),
  teamRanking: screen(() => import('./pages/report_page/page'), 'TeamRankingPage'),
  countTrend: screen(() => import('./pages/dashboard_page/pages/trend/page'), 'CountTrendPage'),
  profitTrend: screen(() => import('./pages/dashboard_page/pages/trend/page'), 'ProfitTrendPage'),
  expenses: screen(() => import('./pages/dashboard_page/pages/expenses/page'), 'ExpensesPage'),
}

/** Fetches the code of screens, or of all, one by one. */
export async function fetchAhead(screens = Object.keys(routes) as Route[]): Promise<void> {
  for (const route of screens) await routes[route]().catch(() => {}) // It is fetched when it opens.
}
