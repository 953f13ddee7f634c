import { getMyMenus } from '../../../api/logined_info'
import { openKnownRoute } from '../../../common/known_routes'
import { Lifecycle } from '../../../framework/action'
import { type Context, effectOf } from '../../../framework/component'
import { MenuAction } from './action'
import type { MenuState } from './state'

export const buildEffect = effectOf<MenuState>((on) => {
  on(Lifecycle.changedDependencies, _onGetMenus)
  on(MenuAction.getMenus, _onGetMenus)
  on(MenuAction.menuItemTap, openKnownRoute)
})

function _onGetMenus(context: Context<MenuState>) {
  const { menus, loader } = context.state
  if (menus.length > 0) return
  return loader.run(async () => {
    const answer = await getMyMenus(context, { type: 'crmMenu' })
    if (answer) void context.dispatch(MenuAction.changeMenus(answer))
  })
}
