import { actions, actionType, creatorsOf } from '../../framework/action'

export const UrlAction = actions('UrlAction', { action: actionType<{ readonly isLoading?: boolean }>() })

export const UrlActionCreator = creatorsOf(UrlAction)
