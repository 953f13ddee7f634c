import { Watchable } from '../../framework/watchable'

/** Says which page a pager shows. It lives in a page's state. */
export class PageController extends Watchable {
  #page = 0

  get page(): number {
    return this.#page
  }

  /** Goes there at once, without passing the pages between. */
  jumpToPage(page: number): void {
    if (page === this.#page) return
    this.#page = page
    this.changed()
  }
}
