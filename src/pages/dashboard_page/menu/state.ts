import { Loader } from '../../../components/waiting_panel/loader'
import type { Menu } from '../../../model/user'

export const initState = () => ({
  menus: [] as readonly Menu[],
  loader: new Loader(),
})

export type MenuState = Readonly<ReturnType<typeof initState>>
