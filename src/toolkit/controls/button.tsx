import { type MouseEvent, type ReactNode, useRef } from 'react'
import styles from './button.module.css'
import { Spinner } from './spinner'

interface Props {
  readonly onClick: () => unknown
  readonly children: ReactNode
}

interface ButtonProps extends Props {
  /** The words to show while the work runs; the button takes no taps then. */
  readonly busy?: string | false
  /** Left out: its ends are half circles. */
  readonly shape?: 'rounded'
  /** For what stands beside the main action. */
  readonly look?: 'quiet'
}

/** The main action of a screen, as wide as its place. */
export function Button({ onClick, busy, shape, look, children }: ButtonProps) {
  return (
    <button
      type="button"
      className={styles.button}
      data-shape={shape}
      data-look={look}
      disabled={Boolean(busy)}
      aria-busy={Boolean(busy)}
      onClick={useSingleTap(onClick)}
    >
      {busy ? (
        <>
          <Spinner size={20} />
          {busy}
        </>
      ) : (
        children
      )}
    </button>
  )
}

/** An action that reads like a link. */
export function LinkButton({ onClick, disabled, children }: Props & { readonly disabled?: boolean }) {
  return (
    <button type="button" className={styles.link} disabled={disabled} onClick={useSingleTap(onClick)}>
      {children}
    </button>
  )
}

/** The second tap of a double tap does nothing, even where the first did not make the button busy. */
function useSingleTap(onClick: () => unknown) {
  const last = useRef(Number.NEGATIVE_INFINITY)
  return ({ timeStamp }: MouseEvent) => {
    const pause = timeStamp - last.current
    last.current = timeStamp
    if (pause > 400) onClick()
  }
}
