import { MdArrowBack, MdMenu, MdSearch } from 'react-icons/md'
import { useUser } from '../../common/permission'
import { toBulletinDetail, toCustomerSearch } from '../../common/routes'
import { DataVersionItem } from '../../components/data_version_item/data_version_item'
import { FittedNumber } from '../../components/data_version_item/fitted_number'
import { DrawerFrame } from '../../components/drawer/drawer_frame'
import { RankItem } from '../../components/rank/rank_items'
import { Face } from '../../components/refresh/face'
import type { ViewProps } from '../../framework/component'
import { useWatch } from '../../framework/watchable'
import { BulletinTicker } from './bulletin_ticker'
import { ChartStrip, CustomerChart, ProfitChart } from './charts'
import type { MainState } from './state'
import styles from './view.module.css'

export function MainView({ state, context }: ViewProps<MainState>) {
  const { bulletins, bulletinController, mainOverview, mainProfitTrends, ranks, loader } = state
  const { progressOf } = useWatch(loader)
  const company = useUser()?.company ?? ''
  const isKnown = progressOf('overview') === 'loaded'

  function openBulletin() {
    const bulletin = bulletins[bulletinController.index ?? -1]
    if (bulletin) toBulletinDetail(context, bulletin)
  }

  return (
    <DrawerFrame context={context}>
      {(openDrawer) => (
        <main className={styles.board}>
          <header className={styles.bar}>
            <button type="button" aria-label="返回" onClick={() => context.navigator.close()}>
              <MdArrowBack size={24} />
            </button>
            <button type="button" aria-label="菜单" onClick={openDrawer}>
              <MdMenu size={24} />
            </button>
            <button type="button" aria-label="搜索客户" onClick={() => toCustomerSearch(context)}>
              <MdSearch size={24} />
            </button>
            <h1 style={{ fontSize: company.length > 5 ? 14 : 16 }}>
              <span>{company}</span>
            </h1>
          </header>

          <button type="button" className={styles.bulletins} onClick={openBulletin}>
            公告：
            {bulletins.length > 0 && (
              <BulletinTicker titles={bulletins.map(({ title }) => title)} controller={bulletinController} />
            )}
          </button>

          <section>
            <h2>今日数据看板</h2>
            <div className={styles.tiles} data-known={isKnown}>
              <DataVersionItem title="新增客户" unit="人" color="#3d5afe" count={String(mainOverview.customerCount)} />
              <DataVersionItem title="联系客户" unit="次" color="#00e5ff" count={String(mainOverview.datingCount)} />
              <DataVersionItem title="合作客户" unit="人" color="#00c853" count={String(mainOverview.signedCustomer)} />
              <DataVersionItem title="新增合同" unit="份" color="#ffab00" count={String(mainOverview.contractCount)} />
            </div>
          </section>

          <section>
            <div className={styles.customers}>
              <div className={styles.total} data-known={isKnown}>
                <h2>总客户数</h2>
                <FittedNumber text={String(mainOverview.clientCount)} size={48} color="#448aff" />
              </div>
              <Face
                progress={progressOf('overview')}
                isEmpty={mainOverview.statusCounts.length === 0}
                onRetry={loader.retry}
              >
                <CustomerChart {...mainOverview} />
              </Face>
            </div>
            <hr />
            <h2>收益走势</h2>
            <ChartStrip className={styles.profits}>
              <Face progress={progressOf('profitTrend')} isEmpty={mainProfitTrends.length === 0} onRetry={loader.retry}>
                <ProfitChart trends={mainProfitTrends} />
              </Face>
            </ChartStrip>
          </section>

          <section>
            <h2>本月TOP10排行榜</h2>
            <div className={styles.ranks}>
              <Face progress={progressOf('rank')} isEmpty={ranks.length === 0} onRetry={loader.retry}>
                {ranks.map((rank, index) => (
                  <RankItem key={index} item={rank} width="calc(50vw - 28px)" />
                ))}
              </Face>
            </div>
          </section>
        </main>
      )}
    </DrawerFrame>
  )
}
