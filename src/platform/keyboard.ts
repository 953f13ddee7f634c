/**
 * An iPhone lays its keyboard over the page and moves that up until the field is seen. The page ends above the keyboard
 * instead, as it does by itself elsewhere, so that its buttons are seen too.
 */
export function stayAboveKeyboard(): void {
  const { visualViewport: seen, document } = globalThis
  const page = document.documentElement
  const follow = () => {
    const height = seen!.height * seen!.scale // What is enlarged is no less of the page.
    const covered = page.clientHeight - height
    // What is enlarged goes a longer way past the page than the page goes along, and so comes to its end.
    const along = (seen!.offsetTop * covered) / (page.clientHeight - seen!.height)
    page.style.height = covered > 1 ? `${height}px` : ''
    page.style.marginTop = covered > 1 ? `${along}px` : ''
  }
  seen?.addEventListener('resize', follow)
  seen?.addEventListener('scroll', follow)
}
