/** Tells the styles whether the user has enlarged the page. */
export function noteEnlarging(): void {
  const { visualViewport: seen, document } = globalThis
  // An iPhone may stop a little above 1 when it makes the page small again.
  const note = () => document.documentElement.toggleAttribute('data-enlarged', seen!.scale > 1.01)
  seen?.addEventListener('resize', note)
  if (seen) note() // A reload leaves it enlarged.
}
