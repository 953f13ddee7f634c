import { component, reducerOf } from '../../../framework/component'
import { UserAction } from './action'
import { buildEffect } from './effect'
import type { UserState } from './state'
import { UserView } from './view'

/** The tab "我的": who is signed in, the company's plan, and the way out. */
export const UserComponent = component<UserState>({
  buildEffect,
  buildReducer: reducerOf((on, put) => on(UserAction.changeCompany, put('company'))),
  buildView: UserView,
})
