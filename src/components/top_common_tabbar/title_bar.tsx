import type { ReactNode } from 'react'
import { MdArrowBack, MdClose } from 'react-icons/md'
import type { Context } from '../../framework/component'
import styles from './title_bar.module.css'

interface Props {
  readonly context: Context
  readonly title?: ReactNode
  /** Of the button that leaves the screen. */
  readonly icon?: 'back' | 'close'
  readonly onPressed?: () => void
  /** Ends the bar with the rounded top of a white sheet, which the screen's body continues. */
  readonly hasSheet?: boolean
  /** Stands below the title. */
  readonly children?: ReactNode
}

/** The blue bar on top of a screen. */
export function TitleBar({ context, title, icon = 'back', onPressed, hasSheet, children }: Props) {
  const Icon = icon === 'back' ? MdArrowBack : MdClose
  return (
    <header className={styles.bar} data-sheet={hasSheet}>
      <button
        type="button"
        aria-label={icon === 'back' ? '返回' : '关闭'}
        onClick={onPressed ?? (() => context.navigator.close())}
      >
        <Icon size={24} />
      </button>
      <h1>{title}</h1>
      {children && <div className={styles.below}>{children}</div>}
    </header>
  )
}

/** The bar of a detail with tabs. */
export const buildTopCommonTabBarAppBar = ({ icon = 'close', ...props }: Omit<Props, 'hasSheet' | 'children'>) => (
  <TitleBar {...props} icon={icon} hasSheet />
)
