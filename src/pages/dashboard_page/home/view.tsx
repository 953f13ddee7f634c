import { type ReactNode, useEffect, useRef, useState } from 'react'
import { settings } from '../../../common/settings'
import { DataVersionItem } from '../../../components/data_version_item/data_version_item'
import { ImageBanner } from '../../../components/image_banner'
import { Picture } from '../../../components/pictures/picture'
import { SaleRankItem } from '../../../components/rank/rank_items'
import { Face } from '../../../components/refresh/face'
import type { ViewProps } from '../../../framework/component'
import { useWatch } from '../../../framework/watchable'
import { MenuGrid } from '../menu_grid'
import type { Charts, HomeState } from './state'
import styles from './view.module.css'

export function HomeView({ state, context: { navigator } }: ViewProps<HomeState>) {
  const { banners, menus, menuCount, tripCounts, overview, ranks, charts, loader } = state
  const { progressOf } = useWatch(loader)
  // A failure has a row to be told in, though there may have been no menus last time.
  const menuRows = Math.ceil(menuCount / 4) || (progressOf('menus') === 'failed' ? 1 : 0)

  const chart = (title: string, icon: string, total: number | undefined, draw: (charts: Charts) => ReactNode) =>
    total !== 0 && (
      <Panel title={title} icon={icon}>
        <div className={styles.chart}>
          <Face
            progress={progressOf(overview ? 'charts' : 'overview')}
            isEmpty={!overview || !charts}
            onRetry={loader.retry}
          >
            <WhenSeen>{() => draw(charts!)}</WhenSeen>
          </Face>
        </div>
      </Panel>
    )

  return (
    <div className={styles.board}>
      <div className={styles.banners}>
        {(banners.length > 0 || progressOf('banners') !== 'loading') && (
          <ImageBanner images={banners.length > 0 ? banners : settings.banners} />
        )}
      </div>
      <div className={styles.menus} style={{ height: `${menuRows * 25}cqw` }}>
        {menuRows > 0 && (
          <Face progress={progressOf('menus')} isEmpty={menus.length === 0} onRetry={loader.retry}>
            <MenuGrid items={menus} />
          </Face>
        )}
      </div>

      <Panel title="简报看板" icon="kanban">
        <div style={{ height: 160 }}>
          <Face progress="failed" isEmpty={progressOf('overview') === 'failed'} onRetry={loader.retry}>
            <div className={styles.figures} data-known={!!overview}>
              <Figure title="新增客户数（个）" count={overview?.customerCount} />
              <Figure title="跟进客户数（个）" count={overview?.datingCount} />
              <Figure title="合作客户数（个）" count={overview?.signedCustomer} />
              <Figure title="新增合同数（个）" count={overview?.contractCount} />
            </div>
          </Face>
        </div>
      </Panel>

      <Panel title="遗忘提醒" icon="tixing">
        <div style={{ height: 80 }}>
          <Face
            progress="failed"
            isEmpty={progressOf('threeCount') === 'failed' && progressOf('sevenCount') === 'failed'}
            onRetry={loader.retry}
          >
            <div className={styles.figures} data-known={Object.keys(tripCounts).length > 0}>
              <button type="button" onClick={() => navigator.push('customerClient', { three: true })}>
                <Figure title="3天内过期客户" count={tripCounts.threeCount} />
              </button>
              <button type="button" onClick={() => navigator.push('customerClient', { seven: true })}>
                <Figure title="7天内过期客户" count={tripCounts.sevenCount} />
              </button>
            </div>
          </Face>
        </div>
      </Panel>

      {chart('客户数据', 'kehu', overview?.clientCount, ({ CustomerFunnel }) => (
        <CustomerFunnel items={overview!.statusCounts} />
      ))}
      {chart('合同数据', 'hetong', overview?.contractCounts, ({ ContractDoughnut }) => (
        <ContractDoughnut items={overview!.contractStatusCounts} />
      ))}

      {(ranks.length > 0 || progressOf('ranks') !== 'loaded') && (
        <Panel title="本月TOP10" icon="paihang" iconSize={34}>
          <div style={{ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', minHeight: 96 }}>
            <Face progress={progressOf('ranks')} isEmpty={ranks.length === 0} onRetry={loader.retry}>
              {ranks.map((rank, index) => (
                <SaleRankItem key={index} item={rank} />
              ))}
            </Face>
          </div>
        </Panel>
      )}
    </div>
  )
}

interface PanelProps {
  readonly title: string
  readonly icon: string
  readonly iconSize?: number
  readonly children: ReactNode
}

const Panel = ({ title, icon, iconSize = 24, children }: PanelProps) => (
  <section className={styles.panel}>
    <h2>
      <span>
        <Picture name={`assets/images/tabbar/${icon}.png`} size={iconSize} />
      </span>
      {title}
    </h2>
    {children}
  </section>
)

const Figure = ({ title, count }: { readonly title: string; readonly count: number | undefined }) => (
  <DataVersionItem title={title} color="var(--primary)" count={String(count ?? '--')} />
)

/** A chart draws itself before the eyes of the user, not below the edge of the screen. */
function WhenSeen({ children }: { readonly children: () => ReactNode }) {
  const [isSeen, setSeen] = useState(false)
  const box = useRef<HTMLDivElement>(null)
  useEffect(() => {
    const observer = new IntersectionObserver(([{ isIntersecting }]) => isIntersecting && setSeen(true), {
      threshold: 0.3,
    })
    observer.observe(box.current!)
    return () => observer.disconnect()
  }, [])
  return <div ref={box}>{isSeen && children()}</div>
}
