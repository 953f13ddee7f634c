import { useEffect, useRef, useState } from 'react'
import { Strip } from '../toolkit/pager/strip'
import styles from './image_banner.module.css'
import { pictureUrl } from './pictures/picture'

const pause = 3000
const ease = 'cubic-bezier(0.25, 0.1, 0.25, 1)'

/** Pictures that fill their place one at a time: they move on by themselves and can be swiped. */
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
    <Strip ref={strip} className={styles.strip}>
      {images.map((address, index) => (
        <div key={index}>
          <Banner address={address} />
        </div>
      ))}
    </Strip>
  )
}

/** A drawn picture stands in for one that cannot be loaded. */
function Banner({ address }: { readonly address: string }) {
  const [broken, setBroken] = useState<string>()
  const source = address === broken ? pictureUrl('assets/images/banner.png') : address
  return <img src={source} alt="" draggable={false} onError={() => setBroken(address)} />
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
