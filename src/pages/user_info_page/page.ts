import { page } from '../../framework/component'
import { buildEffect } from './effect'
import { buildReducer } from './reducer'
import { initState } from './state'
import { UserInfoView } from './view'

/** What the signed-in user tells the company about themselves. */
export const UserInfoPage = page({ initState, buildEffect, buildReducer, buildView: UserInfoView })
