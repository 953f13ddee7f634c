import { useEffect, useRef } from 'react'
import styles from './image_banner.module.css'

const pause = 3000
const ease = 'cubic-bezier(0.25, 0.1, 0.25, 1)'

/**
 * Pictures that fill their place one at a time: they move on by themselves and can be swiped. One that cannot be loaded
 * leaves its place empty.
 */
export function ImageBanner({ images }: { readonly images: readonly string[] }) {
  const strip = useRef<HTMLDivElement>(null)

  useEffect(() => {
    // Counts only its own moves: after a swipe it goes on from the picture that it chose itself.
    let index = 0
    const timer = setInterval(() => {
      const isLast = index >= strip.current!.children.length - 1
      index = isLast ? 0 : index + 1
      showPage(strip.current!, index, !isLast)
    }, pause)
    return () => clearInterval(timer)
  }, [])

  return (
    <div ref={strip} className={styles.strip}>
      {images.map((address, index) => (
        <div key={index}>
          <img
            src={address}
            alt=""
            draggable={false}
            onError={({ currentTarget }) => currentTarget.removeAttribute('src')}
          />
        </div>
      ))}
    </div>
  )
}

/** The strip is at its new place at once; only the images glide there, so that a finger can take over any time. */
function showPage(strip: HTMLElement, index: number, isGliding: boolean) {
  const before = strip.scrollLeft
  strip.scrollLeft = index * strip.clientWidth
  const distance = strip.scrollLeft - before
  if (!isGliding || matchMedia('(prefers-reduced-motion: reduce)').matches) return
  for (const image of strip.querySelectorAll('img')) {
    image.animate([{ transform: `translateX(${distance}px)` }, { transform: 'none' }], { duration: 500, easing: ease })
  }
}
