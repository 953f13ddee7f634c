import { actions, actionType } from '../../framework/action'

export const UrlAction = actions('UrlAction', { action: actionType<{ readonly isLoading?: boolean }>() })
