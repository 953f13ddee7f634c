import { getCompany, loginOut } from '../../../api/logined_info'
import { confirm } from '../../../common/alerts'
import { useUser } from '../../../common/permission'
import { toEditPassword, toExpenses } from '../../../common/routes'
import { endSignIn } from '../../../common/sign_in'
import { showToastMessage } from '../../../common/toast'
import { Avatar } from '../../../components/avatar/avatar'
import { Picture } from '../../../components/pictures/picture'
import { loadUserInfo } from '../../../components/signed_in_user'
import { Loader } from '../../../components/waiting_panel/loader'
import { WaitingPanel } from '../../../components/waiting_panel/waiting_panel'
import { actions, actionType, Lifecycle } from '../../../framework/action'
import { type Context, component, effectOf, reducerOf, type ViewProps } from '../../../framework/component'
import { useBusy } from '../../../framework/view'
import { useWatch } from '../../../framework/watchable'
import { GlobalStore } from '../../../global_store/store'
import type { Company } from '../../../model/company'
import { Button } from '../../../toolkit/controls/button'
import { ListRow } from '../../../toolkit/controls/list_row'
import styles from './component.module.css'

const UserAction = actions('UserAction', {
  /** Asks for what the tab still lacks. */
  getCompany: actionType(),
  changeCompany: actionType<Company>(),
  logout: actionType(),
})

export const initState = () => ({
  company: undefined as Company | undefined,
  loader: new Loader(),
})

type UserState = Readonly<ReturnType<typeof initState>>

/** The tab "我的": who is signed in, the company's plan, and the way out. */
export const UserComponent = component<UserState>({
  buildEffect: effectOf((on, once) => {
    on(Lifecycle.init, _onGetCompany)
    on(UserAction.getCompany, _onGetCompany)
    once(UserAction.logout, _onLogout)
  }),
  buildReducer: reducerOf((on, put) => on(UserAction.changeCompany, put('company'))),
  buildView: UserView,
})

function _onGetCompany(context: Context<UserState>) {
  const { company, loader } = context.state
  if (GlobalStore.store.state.userInfo && company) return
  return loader.run(async () => {
    const [found] = await Promise.all([company ?? getCompany(context), loadUserInfo(context)])
    if (found) void context.dispatch(UserAction.changeCompany(found))
  })
}

/** Without a network the user stays signed in, here as on the server, and may try again. */
async function _onLogout(context: Context<UserState>) {
  if (await loginOut(context)) endSignIn()
  else showToastMessage('请重试！')
}

const icon = (name: string) => <Picture name={`assets/images/tabbar/${name}.png`} size={24} />

function UserView({ state, dispatch, context }: ViewProps<UserState>) {
  const { company, loader } = state
  const userInfo = useUser()
  const isKnown = userInfo && company
  const { isBusy: isLoading } = useWatch(loader)
  const isBusy = useBusy(UserAction.logout)

  async function logout() {
    const question = { title: '提示', message: '确定要退出登录吗？', buttons: ['确定', '取消'] }
    if (await confirm(context, question)) void dispatch(UserAction.logout())
  }

  return (
    <div className={styles.user}>
      {isKnown ? (
        <>
          <header>
            <Avatar address={userInfo.avatar} size={56} isRound />
            <div>
              <strong>{userInfo.name}</strong>
              <span>{userInfo.company}</span>
            </div>
          </header>
          <section>
            {icon('taocan')}
            <p>
              <span>套餐：{company.total}</span>
              <small>到期时间：{company.endtime}</small>
            </p>
          </section>
        </>
      ) : (
        <div className={styles.waiting}>
          <WaitingPanel loader={loader} onRetry={() => dispatch(UserAction.getCompany())} />
        </div>
      )}
      {/* They come with what stands above them, and so never move under a finger. */}
      {(isKnown || !isLoading) && (
        <>
          <ListRow icon={icon('qianbao')} onClick={() => toExpenses(context)}>
            收费说明
          </ListRow>
          <ListRow icon={icon('mima')} onClick={() => toEditPassword(context)}>
            修改密码
          </ListRow>
          <footer>
            <Button onClick={logout} busy={isBusy && '正在退出...'}>
              退出登录
            </Button>
          </footer>
        </>
      )}
    </div>
  )
}
