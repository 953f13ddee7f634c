/** Reaches one field from a page's state; a field takes its `attach` as ref. */
export class FocusNode {
  #element: HTMLElement | null = null

  readonly attach = (element: HTMLElement | null): void => {
    this.#element = element
  }

  focus(): void {
    this.#element?.focus()
  }

  /** Closes the keyboard too. */
  blur(): void {
    this.#element?.blur()
  }
}
