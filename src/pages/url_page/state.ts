import type { Arguments } from '../../framework/navigator'

export const initState = ({ title, url }: Arguments) => ({
  title: String(title ?? ''),
  url: String(url ?? ''),
  /** The first page has not finished loading. */
  isLoading: true,
})

export type UrlState = Readonly<ReturnType<typeof initState>>
