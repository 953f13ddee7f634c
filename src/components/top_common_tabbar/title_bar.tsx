import type { ReactNode } from 'react'
import { MdArrowBack, MdClose, MdMenu } from 'react-icons/md'
import type { Context } from '../../framework/component'
import styles from './title_bar.module.css'

export interface TitleBarProps {
  readonly context: Context
  readonly title?: ReactNode
  /** Of the button before the title. */
  readonly icon?: keyof typeof buttons
  /** Left out: the button leaves the screen. */
  readonly onPressed?: () => void
  /** Ends the bar with the rounded top of a white sheet, which the screen's body continues. */
  readonly hasSheet?: boolean
  /** Stands below the title. */
  readonly children?: ReactNode
}

const buttons = {
  back: { Icon: MdArrowBack, name: '返回' },
  close: { Icon: MdClose, name: '关闭' },
  menu: { Icon: MdMenu, name: '菜单' },
}

/** The blue bar on top of a screen. */
export function TitleBar({ context, title, icon = 'back', onPressed, hasSheet, children }: TitleBarProps) {
  const { Icon, name } = buttons[icon]
  return (
    <header className={styles.bar} data-sheet={hasSheet}>
      <button type="button" aria-label={name} onClick={onPressed ?? (() => context.navigator.leave())}>
        <Icon size={24} />
      </button>
      <h1>{title}</h1>
      {children && <div className={styles.below}>{children}</div>}
    </header>
  )
}
