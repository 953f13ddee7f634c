import { page } from '../../framework/component'
import { buildEffect } from './effect'
import { buildReducer } from './reducer'
import { initState } from './state'
import { LoginView } from './view'

export const LoginPage = page({ initState, buildEffect, buildReducer, buildView: LoginView })
