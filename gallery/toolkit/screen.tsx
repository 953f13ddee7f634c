import { createApp } from '../../src/app'
import { loadPermissions, loadUserInfo } from '../../src/components/signed_in_user'
import { context } from '../components/stage'

// Any screen of the app by itself, such as ?show=toolkit/screen&route=customerEdit&id=7, for a user who has signed in.
const { route = '', ...args } = Object.fromEntries(new URLSearchParams(location.search))

const app = createApp(async (stack) => {
  await stack.startOver('setting')
  for (const load of [loadUserInfo, loadPermissions]) void load(context)
  await stack.push(stack.topPage!, route, args)
})

export default () => app
