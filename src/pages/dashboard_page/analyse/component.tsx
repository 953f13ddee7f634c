import { MdExpandMore } from 'react-icons/md'
import { openKnownRoute } from '../../../common/known_routes'
import { Picture } from '../../../components/pictures/picture'
import { actions, actionType } from '../../../framework/action'
import { component, reducerOf, type ViewProps } from '../../../framework/component'
import { ListRow } from '../../../toolkit/controls/list_row'
import styles from './component.module.css'

const groups = [
  {
    title: '排行',
    icon: 'assets/images/tabbar/paiming.png',
    children: [
      { title: '业务员排行', route: 'saleRanking' },
      { title: '团队业绩排行', route: 'teamRanking' },
    ],
  },
  {
    title: '走势',
    icon: 'assets/images/tabbar/zoushi.png',
    children: [
      { title: '合同走势', route: 'countTrend' },
      { title: '收益走势', route: 'profitTrend' },
    ],
  },
]

/** Opens or closes the group at a place. */
const AnalyseAction = actions('AnalyseAction', { changePaneItem: actionType<number>() })

export const initState = () => ({ paneList: groups.map((group) => ({ ...group, expand: false })) })

type AnalyseState = Readonly<ReturnType<typeof initState>>

/** The tab "数据": the ways to rankings and trends. */
export const AnalyseComponent = component<AnalyseState>({
  buildReducer: reducerOf((on) =>
    on(AnalyseAction.changePaneItem, ({ paneList }, place) => ({
      paneList: paneList.map((pane, index) => (index === place ? { ...pane, expand: !pane.expand } : pane)),
    })),
  ),
  buildView: AnalyseView,
})

function AnalyseView({ state, dispatch, context }: ViewProps<AnalyseState>) {
  return (
    <div className={styles.panes}>
      {state.paneList.map(({ title, icon, expand, children }, index) => (
        <section key={title}>
          <header>
            <Picture name={icon} size={25} />
            <h2>{title}</h2>
            <button
              type="button"
              className={styles.arrow}
              aria-label={title}
              aria-expanded={expand}
              onClick={() => dispatch(AnalyseAction.changePaneItem(index))}
            >
              <MdExpandMore size={24} />
            </button>
          </header>
          <div className={styles.body} inert={!expand}>
            <div>
              {children.map((item) => (
                <ListRow key={item.route} onClick={() => openKnownRoute(context, item.route)}>
                  {item.title}
                </ListRow>
              ))}
            </div>
          </div>
        </section>
      ))}
    </div>
  )
}
