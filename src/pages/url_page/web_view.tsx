import { device } from '../../platform/device'
import { Spinner } from '../../toolkit/controls/spinner'
import styles from './web_view.module.css'

interface Props {
  readonly title: string
  readonly url: string
  readonly isLoading: boolean
  readonly onPageFinished: () => void
}

/** Somebody else's page: it runs its scripts, but reaches neither the app nor what the app keeps. */
export function WebView({ title, url, isLoading, onPageFinished }: Props) {
  if (!device.canOpen(url)) return <div className={styles.page}>暂无数据</div>
  return (
    <div className={styles.page}>
      <iframe
        src={url}
        title={title || '网页'}
        sandbox="allow-scripts allow-forms allow-popups"
        onLoad={onPageFinished}
      />
      {isLoading && <Spinner />}
    </div>
  )
}
