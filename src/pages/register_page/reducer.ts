import { reducerOf } from '../../framework/component'
import { RegisterAction } from './action'
import type { RegisterState } from './state'

export const buildReducer = reducerOf<RegisterState>((on) => {
  on(RegisterAction.changeState, ({ selectedSpecId }, { select = selectedSpecId, ...change }) => ({
    ...change,
    selectedSpecId: Number(select),
  }))
})
