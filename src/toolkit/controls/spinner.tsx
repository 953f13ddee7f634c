import styles from './spinner.module.css'

/** Turns while something is awaited. */
export function Spinner({ size = 36, label = '加载中' }: { readonly size?: number; readonly label?: string }) {
  return <span className={styles.spinner} style={{ fontSize: size }} role="status" aria-label={label} />
}
