import { actions, actionType, creatorsOf } from '../../framework/action'

export const DashboardAction = actions('DashboardAction', { changeState: actionType<{ readonly index?: number }>() })

export const DashboardActionCreator = creatorsOf(DashboardAction)
