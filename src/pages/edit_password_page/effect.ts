import { saveUserProfile } from '../../api/logined_info'
import { showAnswer, submitting } from '../../common/answers'
import { type Context, effectOf } from '../../framework/component'
import { EditPasswordAction } from './action'
import type { EditPasswordState, Passwords } from './state'

export const buildEffect = effectOf<EditPasswordState>((on) =>
  on(EditPasswordAction.submit, submitting('isBusy', EditPasswordAction.changeBusy, _onSubmit)),
)

/** Any answer closes the screen, one that refuses too. */
async function _onSubmit(context: Context<EditPasswordState>, passwords: Passwords) {
  const answer = await saveUserProfile(context, { ...passwords, updateType: 'password' })
  if (answer) context.navigator.close()
  showAnswer(answer)
}
