/** Moves a pager. It lives in a page's state. */
export class PageController {
  /** The page that takes up more than half of the pager. */
  page = 0
  #show: (page: number) => void = () => {}

  /** Goes there at once, without passing the pages between. */
  jumpToPage(page: number): void {
    this.page = page
    this.#show(page)
  }

  /** A pager hands in how it shows a page. */
  attach(show: (page: number) => void): void {
    this.#show = show
  }
}
