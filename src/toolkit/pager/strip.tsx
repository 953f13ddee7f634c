import { type ComponentProps, useState } from 'react'
import styles from './strip.module.css'

/** A place whose content scrolls sideways, as far as it likes. */
export function Strip({ className, ...rest }: Pick<ComponentProps<'div'>, 'ref' | 'className' | 'children'>) {
  const [isMoved, setMoved] = useState(false)
  return (
    <div
      {...rest}
      className={`${styles.strip} ${className}`}
      data-moved={isMoved}
      onScroll={({ currentTarget }) => setMoved(currentTarget.scrollLeft >= 1)}
    />
  )
}
