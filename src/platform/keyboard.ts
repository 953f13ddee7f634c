/**
 * An iPhone lays its keyboard over the page and moves that up until the field is seen. The page ends above the keyboard
 * instead, as it does by itself elsewhere, so that its buttons are seen too.
 */
export function stayAboveKeyboard(): void {
  const { visualViewport: seen, document } = globalThis
  const page = document.documentElement
  const follow = () => {
    const height = seen!.height * seen!.scale // What is enlarged is no less of the page.
    const isCovered = page.clientHeight - height > 1
    page.style.height = isCovered ? `${height}px` : ''
    page.style.marginTop = isCovered ? `${seen!.offsetTop}px` : ''
  }
  seen?.addEventListener('resize', follow)
  seen?.addEventListener('scroll', follow)
}
