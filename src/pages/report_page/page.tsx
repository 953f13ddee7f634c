import type { ReactNode } from 'react'
import { getSaleRanking, getTeamRanking } from '../../api/main'
import { PageFrame } from '../../components/common_detail_edit/page_frame'
import { DrawerFrame } from '../../components/drawer/drawer_frame'
import { listPage } from '../../components/list/list_page'
import type { CardProps } from '../../components/list/list_part'
import { SaleRankItem, TeamRankItem } from '../../components/rank/rank_items'
import type { MainRank } from '../../model/board'
import { listQuery } from '../../model/paged'

interface Own {
  readonly title: string
  readonly request: typeof getSaleRanking
  readonly card: (props: CardProps<MainRank>) => ReactNode
}

/** Who has signed most, by money. */
const rankingPage = (name: string, { title, ...own }: Own) =>
  listPage<MainRank>(name, {
    ...own,
    title,
    fields: () => ({ title: '', ...listQuery('money') }),
    frame: (rows, { context }) => (
      <DrawerFrame context={context}>
        {() => (
          <PageFrame context={context} title={title} icon="close" hasSheet>
            {rows}
          </PageFrame>
        )}
      </DrawerFrame>
    ),
  })

export const SaleRankingPage = rankingPage('SaleRanking', {
  title: '业务员排行',
  request: getSaleRanking,
  card: SaleRankItem,
})

export const TeamRankingPage = rankingPage('TeamRanking', {
  title: '团队业绩排行',
  request: getTeamRanking,
  card: TeamRankItem,
})
