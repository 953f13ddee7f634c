/** What start-up wants to hear of the pages. Only names: what an action carries stays out of every log. */
interface Monitor {
  acted(page: string, action: string): void
  failed(action: string, error: unknown): void
}

export const monitor: Monitor = {
  acted: () => {},
  failed: (action, error) => console.error(action, error),
}
