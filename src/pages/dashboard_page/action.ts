import { actions, actionType } from '../../framework/action'

export const DashboardAction = actions('DashboardAction', { changeState: actionType<{ readonly index?: number }>() })
