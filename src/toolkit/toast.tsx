import { useWatch, Watchable } from '../framework/watchable'
import styles from './toast.module.css'

/** Milliseconds at the least. */
const shortest = { center: 2000, bottom: 2000, bar: 4000 }
type ToastPlace = keyof typeof shortest

/** Seven characters a second can be read. What is endless must not cover the screen for ever. */
const timeToRead = (text: string) => Math.min(500 + 150 * text.length, 15_000)

/** The one short message that may show: a later one takes the place of the earlier. */
class Toaster extends Watchable {
  current: { text: string; place: ToastPlace; key: number } | undefined
  #timer: ReturnType<typeof setTimeout> | undefined

  readonly show = (text: string, place: ToastPlace = 'center'): void => {
    clearTimeout(this.#timer)
    this.#set({ text, place, key: (this.current?.key ?? 0) + 1 })
    this.#timer = setTimeout(() => this.#set(undefined), Math.max(shortest[place], timeToRead(text)))
  }

  #set(current: Toaster['current']): void {
    this.current = current
    this.changed()
  }
}

export const toaster = new Toaster()

export function ToastView() {
  const { current } = useWatch(toaster)
  return (
    <div className={styles.area} role="status" data-place={current?.place}>
      {current && (
        <span key={current.key} className={styles.toast}>
          {current.text}
        </span>
      )}
    </div>
  )
}
