/** Tells the styles whether the user has enlarged the page, and whether two fingers may be about to. */
export function noteEnlarging(): void {
  const { visualViewport: seen, document } = globalThis
  const page = document.documentElement
  // An iPhone may stop a little above 1 when it makes the page small again.
  const note = () => page.toggleAttribute('data-enlarged', seen!.scale > 1.01)
  seen?.addEventListener('resize', note)
  if (seen) note() // A reload leaves it enlarged.

  const count = ({ touches }: TouchEvent) => page.toggleAttribute('data-pinched', touches.length > 1)
  for (const type of ['touchstart', 'touchend', 'touchcancel'] as const) {
    document.addEventListener(type, count, { passive: true, capture: true })
  }
}
