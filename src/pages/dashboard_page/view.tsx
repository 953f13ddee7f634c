import { useUser } from '../../common/permission'
import { PageKeepAlive } from '../../components/page_keep_alive'
import { Picture } from '../../components/pictures/picture'
import { WillPopScopeRoute } from '../../components/will_pop_scope_route'
import type { ViewProps } from '../../framework/component'
import { Slot } from '../../framework/view'
import { Pager } from '../../toolkit/pager/pager'
import { DashboardAction, type DashboardState, slots } from './tabs'
import styles from './view.module.css'

const tabs = [
  { label: '工作台', slot: 'home' },
  { label: '待办', slot: 'office' },
  { label: '数据', slot: 'analyse' },
  { label: 'CRM', slot: 'menu' },
  { label: '我的', slot: 'user' },
] as const

export function DashboardView({ state, dispatch, context }: ViewProps<DashboardState>) {
  const { currentIndex, pageController } = state
  const user = useUser()
  const company = currentIndex === 0 ? user?.company : undefined
  const change = (index: number) => dispatch(DashboardAction.changeTab(index))

  return (
    <WillPopScopeRoute context={context}>
      <div className={styles.shell}>
        <header>
          <h1>{company ?? tabs[currentIndex].label}</h1>
        </header>
        <main>
          <Pager controller={pageController} count={tabs.length} onPageChanged={change}>
            {(index, isSeen) => {
              const tab = <Slot of={slots[tabs[index].slot]} />
              // The home tab starts afresh each time, so that its figures are always of today.
              return index === 0 ? isSeen && tab : <PageKeepAlive isShown={isSeen}>{tab}</PageKeepAlive>
            }}
          </Pager>
        </main>
        <nav>
          {tabs.map(({ label, slot }, index) => (
            <button
              key={slot}
              type="button"
              aria-current={index === currentIndex ? 'page' : undefined}
              onClick={() => {
                void change(index)
                pageController.jumpToPage(index)
              }}
            >
              <Picture
                name={`assets/images/tabbar/${slot}${index === currentIndex ? '' : 'Select'}.png`}
                size={24}
                tinted
              />
              {label}
            </button>
          ))}
        </nav>
      </div>
    </WillPopScopeRoute>
  )
}
