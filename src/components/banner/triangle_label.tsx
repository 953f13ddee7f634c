import type { CSSProperties, ReactNode } from 'react'
import styles from './triangle_label.module.css'

interface Props {
  readonly message: string
  /** Of the triangle. */
  readonly color: string
  readonly textStyle?: CSSProperties
  /** Side of the square from which the triangle is cut. */
  readonly size: number
  /** What the label marks. It is drawn over the triangle, so its ground must be clear there. */
  readonly children: ReactNode
}

/** Marks the top left corner of something with a coloured triangle and a short text along its long side. */
export const TriangleLabel = ({ message, color, textStyle, size, children }: Props) => (
  <div className={styles.marked}>
    <span className={styles.ribbon} style={{ ...textStyle, width: size, height: size, background: color }}>
      {message}
    </span>
    {children}
  </div>
)
