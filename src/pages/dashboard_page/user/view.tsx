import { confirm } from '../../../common/alerts'
import { Picture } from '../../../components/pictures/picture'
import { Avatar } from '../../../components/rank/avatar'
import { WaitingPanel } from '../../../components/waiting_panel/waiting_panel'
import type { ViewProps } from '../../../framework/component'
import { useBusy } from '../../../framework/view'
import { Button } from '../../../toolkit/controls/button'
import { ListRow } from '../../../toolkit/controls/list_row'
import { UserAction } from './action'
import type { UserState } from './state'
import styles from './view.module.css'

const icon = (name: string) => <Picture name={`assets/images/tabbar/${name}.png`} size={24} />

export function UserView({ state, dispatch, context }: ViewProps<UserState>) {
  const { userInfo, company, loader } = state

  const isBusy = useBusy(UserAction.logout)

  async function logout() {
    const question = { title: '提示', message: '确定要退出登录吗？', buttons: ['确定', '取消'] }
    if (await confirm(context, question)) void dispatch(UserAction.logout())
  }

  if (!userInfo || !company) {
    return <WaitingPanel loader={loader} onRetry={() => dispatch(UserAction.getCompany())} />
  }
  return (
    <div className={styles.user}>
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
      <ListRow icon={icon('qianbao')} onClick={() => dispatch(UserAction.expensesTap())}>
        收费说明
      </ListRow>
      <ListRow icon={icon('mima')} onClick={() => dispatch(UserAction.passwordTap())}>
        修改密码
      </ListRow>
      <footer>
        <Button onClick={logout} busy={isBusy && '正在退出...'}>
          退出登录
        </Button>
      </footer>
    </div>
  )
}
