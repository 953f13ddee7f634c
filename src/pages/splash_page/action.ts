import { actions, actionType } from '../../framework/action'

export const SplashPageAction = actions('SplashPageAction', { toMain: actionType(), toLogin: actionType() })
