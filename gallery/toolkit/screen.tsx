import { createApp } from '../../src/app'
import { loadPermissions, loadUserInfo } from '../../src/components/signed_in_user'
import type { Arguments, Route } from '../../src/framework/navigator'
import type { NavigatorStack } from '../../src/toolkit/navigator/stack'
import { context } from '../stage'

// Any screen of the app by itself, above that of the settings, for a user who has signed in:
// ?show=toolkit/screen&route=customerEdit&id=7. Further ones open by postMessage({ route: 'customerEdit', id: 7 }).
const app = createApp(async (stack) => {
  await stack.startOver('setting')
  for (const load of [loadUserInfo, loadPermissions]) void load(context)
  const asked = Object.fromEntries(new URLSearchParams(location.search))
  if (asked.route) open(stack, asked)
  addEventListener('message', ({ data }) => open(stack, data))
})

function open(stack: NavigatorStack, { route, ...args }: Arguments) {
  void stack.push(stack.topPage!, route as Route, args)
}

export default () => app
