import { parseDate } from '../../common/dates'
import { reducerOf } from '../../framework/component'
import { UserInfoAction } from './action'
import type { UserInfoState } from './state'

export const buildReducer = reducerOf<UserInfoState>((on) => {
  on(UserInfoAction.changeData, (state, { userProfile, ...change }) => ({
    ...change,
    userProfile: userProfile
      ? { ...userProfile, birthday: parseDate(String(userProfile.birthday ?? '')) }
      : state.userProfile,
  }))
})
