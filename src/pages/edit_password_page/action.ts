import { actions, actionType, creatorsOf } from '../../framework/action'
import type { Passwords } from './state'

export const EditPasswordAction = actions('EditPasswordAction', {
  submit: actionType<Passwords>(),
  changeData: actionType<{ readonly isSubmit?: boolean }>(),
})

export const EditPasswordActionCreator = creatorsOf(EditPasswordAction)
