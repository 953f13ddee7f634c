import { Loader } from '../../components/waiting_panel/loader'
import type { JsonMap } from '../../model/record'
import { FormKey } from '../../toolkit/form/form_key'

export const initState = () => ({
  /** As the server sent it, its `birthday` turned into a date; empty until it has come. */
  userProfile: {} as JsonMap,
  loader: new Loader(),
  formKey: new FormKey(),
  /** The new picture, which goes to the server with the rest. */
  pickImage: undefined as File | undefined,
})

export type UserInfoState = Readonly<ReturnType<typeof initState>>

export const isLoaded = ({ userProfile }: Pick<UserInfoState, 'userProfile'>) => Object.keys(userProfile).length > 0
