import { getUserProfile, saveUserProfile, uploadAvatar } from '../../api/logined_info'
import { showAnswer } from '../../common/answers'
import { code, day, field, line, radio } from '../../components/form_builder/fields'
import { formPage } from '../../components/form_page/form_page'
import { reloadUserInfo } from '../../components/signed_in_user'
import { AvatarField } from './avatar_field'

const genders = [
  { label: '男', value: 'm' },
  { label: '女', value: 'f' },
  { label: '保密', value: 'u' },
]
const optional = { missing: false } as const

/** What the signed-in user tells the company about themselves. */
export const UserInfoPage = formPage('UserInfo', {
  title: '个人资料',
  busy: '提交中...',
  load: getUserProfile,
  initial: (profile) => profile,
  fields: ({ api_avatar }) => [
    field('picture', <AvatarField address={String(api_avatar ?? '')} />, optional),
    line('real_name', '真实姓名', 10, optional),
    radio('gender', '性别', genders, optional),
    day('birthday', '生日', optional),
    code('qq', 'QQ', 20, optional),
    code('zipcode', '邮编', 6, optional),
    line('phone', '电话', 20, optional),
    line('address', '通讯地址', 100, optional),
  ],
  overlay: false,
  async save(context, { picture, ...values }, { edited, loaded, set }) {
    const stored = picture instanceof File ? await uploadAvatar(context, picture) : {}
    if (picture instanceof File && !stored?.pathname) {
      // Without a picture that the server refuses the rest can be saved.
      if (stored?.status === 'error') set('picture', undefined)
      return stored
    }
    const hasNewTexts = edited.some((name) => name !== 'picture')
    const birthday = values.birthday ?? (edited.includes('birthday') ? '' : loaded.birthday || undefined)
    return saveUserProfile(context, { ...(hasNewTexts && { ...values, birthday }), avatar_location: stored?.pathname })
  },
  saved(answer, context) {
    showAnswer(answer)
    void reloadUserInfo(context)
  },
})
