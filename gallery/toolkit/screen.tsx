import { createApp } from '../../src/app'

// Any screen of the app by itself, such as ?show=toolkit/screen&route=customerEdit&id=7, for a user who has signed in.
const { route = '', ...args } = Object.fromEntries(new URLSearchParams(location.search))

const app = createApp(async (stack) => {
  await stack.startOver('setting')
  await stack.push(stack.topPage!, route, args)
})

export default () => app
