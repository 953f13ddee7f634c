import type { Bulletin } from '../../model/office'
import { UrlPage } from '../url_page/page'

/** A bulletin is a web page of the company. */
export const BulletinDetailPage = {
  ...UrlPage,
  initState: ({ bulletin }: { readonly bulletin?: Bulletin }) =>
    UrlPage.initState({ title: bulletin?.title || '公告', url: bulletin?.showUrl }),
}
