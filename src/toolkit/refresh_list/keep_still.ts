/** For a swipe that is not the browser's: after a quick one it would glide on all the same, and swallow the next tap. */
export function keepStill(element: HTMLElement): void {
  const swipe = new AbortController()
  const { signal } = swipe
  element.addEventListener('touchmove', (event) => event.preventDefault(), { passive: false, signal })
  element.addEventListener('touchend', () => swipe.abort(), { signal })
  element.addEventListener('touchcancel', () => swipe.abort(), { signal })
}
