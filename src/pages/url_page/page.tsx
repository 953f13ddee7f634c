import { buildScaffoldPage } from '../../components/common_detail_edit/page_frame'
import { actions, actionType } from '../../framework/action'
import { page, reducerOf, type ViewProps } from '../../framework/component'
import type { Arguments } from '../../framework/navigator'
import type { Bulletin } from '../../model/office'
import { WebView } from './web_view'

const UrlAction = actions('UrlAction', { finished: actionType() })

const initState = ({ title, url }: Arguments) => ({
  title: String(title ?? ''),
  url: String(url ?? ''),
  /** The first page has not finished loading. */
  isLoading: true,
})

type UrlState = Readonly<ReturnType<typeof initState>>

/** A web page inside the app. */
export const UrlPage = page({
  initState,
  buildReducer: reducerOf<UrlState>((on) => on(UrlAction.finished, () => ({ isLoading: false }))),
  buildView: UrlView,
})

/** A bulletin is a web page of the company. */
export const BulletinDetailPage = {
  ...UrlPage,
  initState: ({ bulletin }: { readonly bulletin?: Bulletin }) =>
    initState({ title: bulletin?.title, url: bulletin?.showUrl }),
}

function UrlView({ state, dispatch, context }: ViewProps<UrlState>) {
  const child = <WebView {...state} onPageFinished={() => dispatch(UrlAction.finished())} />
  return buildScaffoldPage({ context, title: state.title, child })
}
