import { buildScaffoldPage } from '../../components/common_detail_edit/page_frame'
import type { ViewProps } from '../../framework/component'
import { UrlAction } from './action'
import type { UrlState } from './state'
import { WebView } from './web_view'

export const UrlView = ({ state: { title, url, isLoading }, dispatch, context }: ViewProps<UrlState>) =>
  buildScaffoldPage({
    context,
    title,
    child: (
      <WebView
        title={title}
        url={url}
        isLoading={isLoading}
        onPageFinished={() => dispatch(UrlAction.action({ isLoading: false }))}
      />
    ),
  })
