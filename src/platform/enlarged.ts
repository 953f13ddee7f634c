/** Tells the styles whether the user has enlarged the page, and whether two fingers may be about to. */
export function noteEnlarging(): void {
  const { visualViewport: seen, document } = globalThis
  const page = document.documentElement
  // An iPhone may stop a little above 1 when it makes the page small again.
  const note = () => page.toggleAttribute('data-enlarged', seen!.scale > 1.01)
  seen?.addEventListener('resize', note)
  if (seen) note() // A reload leaves it enlarged.

  const count = ({ touches }: TouchEvent) => page.toggleAttribute('data-pinched', touches.length > 1)
  const follow = (touch: TouchEvent) => {
    count(touch)
    // Only what a finger has touched hears of its end, if that is no longer on the page by then.
    for (const type of ['touchend', 'touchcancel'] as const) {
      ;(touch.target as HTMLElement).addEventListener(type, count, { passive: true })
    }
  }
  document.addEventListener('touchstart', follow, { passive: true, capture: true })
}
