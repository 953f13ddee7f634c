import { getMyBulletins } from '../../api/bulletin'
import { cssColor } from '../../common/colors'
import { toBulletinDetail } from '../../common/routes'
import { TriangleLabel } from '../../components/banner/triangle_label'
import { PageFrame } from '../../components/common_detail_edit/page_frame'
import { DrawerFrame } from '../../components/drawer/drawer_frame'
import { listPage } from '../../components/list/list_page'
import { type CardProps, SearchField } from '../../components/list/list_part'
import { TapCard } from '../../components/record_cards/tap_card'
import { WillPopScopeRoute } from '../../components/will_pop_scope_route'
import type { Bulletin } from '../../model/office'
import styles from './page.module.css'

const title = '我的公告'
const search = { hint: '公告名称', field: 'title' }

/** All bulletins, as a screen of its own that the company's menus lead to. */
export const BulletinPage = listPage<Bulletin>('Bulletin', {
  title,
  request: getMyBulletins,
  search,
  card: BulletinCard,
  open: toBulletinDetail,
  frame: (rows, { state, context }) => (
    <WillPopScopeRoute context={context} asksAlways>
      <DrawerFrame context={context}>
        {(openDrawer) => (
          <PageFrame
            context={context}
            title={title}
            icon="menu"
            onPressed={openDrawer}
            below={<SearchField search={search} state={state} />}
          >
            {rows}
          </PageFrame>
        )}
      </DrawerFrame>
    </WillPopScopeRoute>
  ),
})

function BulletinCard({ item, open }: CardProps<Bulletin>) {
  return (
    <TapCard className={styles.card} onTap={open}>
      <TriangleLabel
        message={item.statusName}
        size={80}
        color={cssColor(item.statusBackground, 'transparent')}
        textStyle={{ color: cssColor(item.statusColor, 'inherit'), fontSize: 12 }}
      >
        <span className={styles.content}>
          {item.top === 2 && <span className={styles.pinned}>置顶</span>}
          <b>{item.title}</b>
          <span className={styles.facts}>
            <span>发布人：{item.author}</span>
            <time>添加时间：{item.created_at}</time>
          </span>
        </span>
      </TriangleLabel>
    </TapCard>
  )
}
