import { getUserProfile, saveUserProfile, uploadAvatar } from '../../api/logined_info'
import { showAnswer } from '../../common/answers'
import { reloadUserInfo } from '../../components/signed_in_user'
import { Lifecycle } from '../../framework/action'
import { type Context, effectOf } from '../../framework/component'
import type { JsonMap } from '../../model/record'
import { Refusal } from '../../model/refusal'
import { UserInfoAction } from './action'
import { isLoaded, type UserInfoState } from './state'

export const buildEffect = effectOf<UserInfoState>((on, once) => {
  on(Lifecycle.changedDependencies, _onAction)
  on(UserInfoAction.getProfile, _onAction)
  once(UserInfoAction.submit, _onSubmit)
})

function _onAction(context: Context<UserInfoState>) {
  if (isLoaded(context.state)) return
  return context.state.loader.run(async () => {
    const userProfile = await getUserProfile(context)
    if (userProfile instanceof Refusal) return userProfile
    if (userProfile) void context.dispatch(UserInfoAction.changeData({ userProfile }))
  })
}

/** Sends the values of the form only when something was edited. Any answer to the save closes the screen. */
async function _onSubmit(context: Context<UserInfoState>) {
  const { pickImage, userProfile, formKey } = context.state
  const values: JsonMap = formKey.edited.length > 0 ? formKey.values : {}

  const picture = pickImage && (await uploadAvatar(context, pickImage))
  if (picture && !picture.pathname) {
    // Without a picture that the server refuses the rest can be saved.
    if (picture.status === 'error') void context.dispatch(UserInfoAction.changeData({ pickImage: undefined }))
    return showAnswer(picture)
  }

  const isBirthdayCleared = userProfile.birthday && 'birthday' in values && !values.birthday
  const answer = await saveUserProfile(context, {
    ...values,
    birthday: isBirthdayCleared ? '' : values.birthday,
    avatar_location: picture?.pathname,
  })
  if (answer) context.navigator.close()
  showAnswer(answer)
  if (answer?.status === 'success') await reloadUserInfo(context)
}
