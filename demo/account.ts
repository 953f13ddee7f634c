/*
 * Answers requests about accounts: signing in, registering, passwords and the user's own profile.
 * Two tables lead from a request's path to its function; those for visitors get `signIn`, those
 * for users get `user` and `signOut`. A function returns the answer or throws a `Refusal`, whose
 * message the client receives. Changes are made directly to the company's records.
 */
import { type Fields, textOf } from './form'
import { homeMenu, menuGroupsOf } from './menu'
import { type Call, type Operations, success, type Visit } from './operation'
import type { User } from './records'
import { Refusal } from './refusal'
import { isPassword, sealPassword } from './rights'
import { permissions } from './sample/people'
import { keepUpload } from './store'
import { dayOf, timeText } from './time'

/**
 * `checkSmsCode` compares with this one code, whatever the number; `sendSms` only checks the
 * number and answers.
 */
const smsCode = '123456'
const editions = [
  { value: 1, label: '标准版' },
  { value: 2, label: '专业版' },
  { value: 3, label: '旗舰版' },
]
const pictureTypes = ['image/png', 'image/jpeg', 'image/jpg', 'image/gif', 'image/webp']

/** Operations for visitors who are not signed in. */
export const visitorOperations: Operations<Visit> = {
  login: ({ company, fields, signIn }) => {
    const user = company.users.find(({ name }) => name === textOf(fields.user_name))
    // An unknown name and a wrong password get the same message.
    if (!user || !isPassword(passwordOf(fields), user.password)) throw new Refusal('用户名或密码错误')
    return signIn(user)
  },

  register: ({ company, fields, signIn }) => {
    const name = textOf(fields.user_name)
    if (!name || !passwordOf(fields)) throw new Refusal('请填写用户名和密码')
    if (company.users.some((user) => user.name === name)) throw new Refusal('该用户名已被注册')
    // The form sends text, so the numbers are compared as strings: '2' matches the edition 2. The
    // choice is checked but not kept with the user.
    if (!editions.some(({ value }) => String(value) === fields.spec_id)) throw new Refusal('请选择版本')
    checkSmsCode(fields)
    // The id follows from the length of the list: the user after twelve others gets 13. This stays
    // unique as long as nobody is removed from the list.
    const user: User = {
      id: company.users.length + 1,
      name,
      password: sealPassword(passwordOf(fields)),
      realName: name,
      mobile: textOf(fields.mobile),
      department: '销售一部',
      authority: 'admin',
      permissions,
      profile: { gender: 'u' },
    }
    // Comes after all the checks, so that a refused registration leaves no user behind.
    company.users.push(user)
    return signIn(user)
  },

  'forget/password': ({ company, fields, signIn }) => {
    const user = company.users.find(({ name }) => name === textOf(fields.user_name))
    // The name and the mobile number must belong to the same user. The password changes only after
    // the code and the new password have been checked, and the user is then signed in.
    if (!user || user.mobile !== textOf(fields.mobile)) throw new Refusal('用户名与手机号不匹配')
    checkSmsCode(fields)
    if (!passwordOf(fields)) throw new Refusal('请输入新密码')
    user.password = sealPassword(passwordOf(fields))
    return signIn(user)
  },

  sendSms: ({ company, fields }) => {
    const mobile = textOf(fields.mobile)
    // A 1 and ten more digits, eleven in all.
    if (!/^1\d{10}$/.test(mobile)) throw new Refusal('请输入正确手机号')
    const isKnown = company.users.some((user) => user.mobile === mobile)
    // Only a forgotten password needs a number that is known; someone who registers may bring a
    // new one.
    if (fields.codeType === 'forgetPassword' && !isKnown) throw new Refusal('该手机号未注册')
    return success('验证码已发送')
  },

  productSpecs: () => ({ status: 'success', data: { lists: editions, selectSpecId: 2 } }),
}

/** Operations about the signed-in user and the company's own account. */
export const accountOperations: Operations = {
  logout: ({ signOut }) => {
    signOut()
    return success()
  },

  'v1/permissions': ({ user }) => ({ data: user.permissions }),
  'v1/menus': ({ fields, user }) => ({ data: fields.type === 'crmMenu' ? menuGroupsOf(user) : homeMenu }),
  'v1/banners': ({ link }) => ({ data: [1, 2, 3].map((number) => link(`/files/banner/${number}.svg`)) }),

  'v1/profile': (call) => ({
    userId: call.user.id,
    name: call.user.realName,
    avatar: avatarOf(call, call.user),
    company: call.company.name,
    department: call.user.department,
    authority: call.user.authority,
  }),

  'v1/auth/user/profile': (call) => ({
    status: 'success',
    data: { ...call.user.profile, real_name: call.user.realName, api_avatar: avatarOf(call, call.user) },
  }),

  'v1/auth/user/profileSave': ({ user, fields, company }) => {
    // A change of password comes by the same path. It returns here, so other fields sent with it
    // are not saved.
    if (fields.updateType === 'password') return changePassword(user, fields)
    // An empty name is passed over and the old one stays.
    if (fields.real_name) user.realName = textOf(fields.real_name)
    // Here a field that was sent counts even when empty, so the user can clear it; one that is
    // missing keeps its value.
    for (const name of ['gender', 'qq', 'zipcode', 'phone', 'address']) {
      if (name in fields) user.profile[name] = textOf(fields[name])
    }
    // Ten characters hold a date written as yyyy-mm-dd; a time after it is cut off.
    if ('birthday' in fields) user.profile.birthday = textOf(fields.birthday).slice(0, 10)
    // Takes only the path of an upload that the company holds, as `upload/avatars/picture` returns
    // it. With any other the avatar stays as it was.
    if (company.uploads.has(textOf(fields.avatar_location))) user.avatar = textOf(fields.avatar_location)
    return success('保存成功')
  },

  'upload/avatars/picture': async ({ company, file, link }) => {
    if (!isPicture(file)) throw new Refusal(wantsPicture)
    const pathname = await keepUpload(company, file)
    return { pathname, url: link(pathname) }
  },

  'v1/system/company/getCompany': ({ company }) => ({
    total: '当前套餐：专业版（50人）',
    endtime: dayOf(timeText(company.now() + 200 * 86_400_000)),
  }),
}

/**
 * A user without an uploaded picture gets the address of one drawn for the id.
 */
export const avatarOf = ({ link }: Pick<Call, 'link'>, user: User) =>
  link(user.avatar ?? `/files/avatar/${user.id}.svg`)

/** Only plain pictures are kept: the server shows them again under its own address. */
export const isPicture = (file: File | undefined): file is File => pictureTypes.includes(file?.type ?? '')
export const wantsPicture = '请选择图片（PNG、JPG、GIF 或 WebP）'

/**
 * Being signed in isn't enough: the old password must match before the new one is sealed and
 * stored.
 */
function changePassword(user: User, fields: Fields) {
  if (!isPassword(passwordOf(fields, 'oldPassword'), user.password)) throw new Refusal('原密码不正确')
  if (!passwordOf(fields)) throw new Refusal('请输入新密码')
  user.password = sealPassword(passwordOf(fields))
  return success('密码修改成功')
}

/** Blanks belong to a password. */
function passwordOf(fields: Fields, name = 'password') {
  // A field that is missing or not text becomes an empty string, which the callers that set a
  // password refuse.
  const password = fields[name]
  return typeof password === 'string' ? password : ''
}

/**
 * Throws instead of returning a result, so the caller goes on only with the right code and must
 * call this before it changes anything.
 */
function checkSmsCode(fields: Fields) {
  if (fields.captcha !== smsCode) throw new Refusal('验证码不正确')
}
