import { actions, actionType, creatorsOf } from '../../framework/action'

export const ForgetPasswordAction = actions('ForgetPasswordAction', {
  submit: actionType(),
  submiting: actionType<boolean>(),
})

export const ForgetPasswordActionCreator = creatorsOf(ForgetPasswordAction)
