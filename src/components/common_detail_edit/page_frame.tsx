import type { ReactNode } from 'react'
import { TitleBar, type TitleBarProps } from '../top_common_tabbar/title_bar'
import styles from './page_frame.module.css'

interface Props extends Omit<TitleBarProps, 'children'> {
  /** Stands below the title, such as a search field. */
  readonly below?: ReactNode
  /** What always stands at the bottom: one button or several side by side. */
  readonly bottom?: ReactNode
  readonly children?: ReactNode
}

/** The frame of a list or a detail with tabs. The body fills what the bars leave. */
export const PageFrame = ({ below, bottom, children, ...bar }: Props) => (
  <div className={styles.frame}>
    <TitleBar {...bar}>{below}</TitleBar>
    <main className={styles.body}>{children}</main>
    {bottom && <PageBottom>{bottom}</PageBottom>}
  </div>
)

/** What always stands below a list. */
export const PageBottom = ({ children }: { readonly children: ReactNode }) => (
  <footer className={styles.bottom}>{children}</footer>
)

interface ScaffoldProps extends Pick<TitleBarProps, 'context' | 'title' | 'icon'> {
  readonly child?: ReactNode
}

/** The frame of a form or a detail: a white sheet that rises out of the blue bar and is left by a cross or an arrow. */
export const buildScaffoldPage = ({ icon = 'close', child, ...bar }: ScaffoldProps) => (
  <div className={styles.frame}>
    <TitleBar {...bar} icon={icon} />
    <main className={styles.sheet}>{child}</main>
  </div>
)
