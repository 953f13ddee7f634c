import { webPage } from '../../platform/device'
import { Spinner } from '../../toolkit/controls/spinner'
import styles from './web_view.module.css'

interface Props {
  readonly title: string
  readonly url: string
  readonly isLoading: boolean
  readonly onPageFinished: () => void
}

const rights = 'allow-scripts allow-forms allow-popups'

/** A page runs its scripts and, if it comes from elsewhere, may ask its own server. It never reaches what the app keeps. */
export function WebView({ title, url, isLoading, onPageFinished }: Props) {
  const page = webPage(url)
  if (!page) return <div className={styles.page}>暂无数据</div>
  return (
    <div className={styles.page}>
      <iframe
        src={page.href}
        title={title || '网页'}
        sandbox={page.isForeign ? `${rights} allow-same-origin` : rights}
        onLoad={onPageFinished}
      />
      {isLoading && <Spinner />}
    </div>
  )
}
