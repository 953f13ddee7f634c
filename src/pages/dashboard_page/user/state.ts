import { Loader } from '../../../components/waiting_panel/loader'
import type { Company } from '../../../model/company'
import type { UserInfo } from '../../../model/user'

export const initState = () => ({
  /** The shell hands over what the general store holds. */
  userInfo: undefined as UserInfo | undefined,
  company: undefined as Company | undefined,
  loader: new Loader(),
})

export type UserState = Readonly<ReturnType<typeof initState>>
