import { createApp } from '../../src/app'
import { routes } from '../../src/routes'

// The app with the main board as its first screen, for a user who signed in earlier.
Object.assign(routes, { splash: routes.main })
const app = createApp()

export default () => app
