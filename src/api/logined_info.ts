import { getToken } from '../common/preferences'
import { settings } from '../common/settings'
import { showToastMessage } from '../common/toast'
import type { Context } from '../framework/component'
import { Company } from '../model/company'
import { type JsonMap, listOf, texts } from '../model/record'
import { Menu, MenuItem, UserInfo } from '../model/user'
import { inSignIn, request } from '../service/request'
import { send, uploadPatience } from '../service/send'
import { signature } from '../service/signature'
import { plainRead, read, write } from './operation'
import { dataList, dataRecord, perhapsList, single } from './result'

/** The names of the user's permissions; nothing when no list came. */
export const getMyPermissions = plainRead('v1/permissions', dataList(texts))
export const getMyMenus = read('v1/menus', perhapsList(listOf(Menu)))
export const getMyHomeMenus = read('v1/menus', perhapsList(listOf(MenuItem)))
export const getMyBanners = plainRead('v1/banners', dataList(texts))
export const getCompany = plainRead('v1/system/company/getCompany', single(Company))
export const getUserInfo = plainRead('v1/profile', single(UserInfo))
export const getUserProfile = plainRead('v1/auth/user/profile', dataRecord)
export const saveUserProfile = write('v1/auth/user/profileSave')

/** Signs out on the server, whatever that answers; false when it cannot be reached. */
export function loginOut(context: Context): Promise<boolean> {
  const answer = send(`${settings.apiBase}logout`, { token: getToken(), body: signature() })
  const isReached = answer.then(Boolean, () => false)
  return inSignIn(context, isReached)
}

/** Gives `pathname` and `url` of the stored picture; nothing, and a message to the user, when it failed. */
export function uploadAvatar(context: Context, file: File): Promise<JsonMap | undefined> {
  // The server wants to hear how the name ends. Only where that says nothing, the phone knows the kind.
  const [, ending] = /\.(jpe?g|png|gif|webp)$/i.exec(file.name) ?? []
  const type = ending ? `image/${ending.toLowerCase()}` : file.type
  const body = new FormData()
  body.append('file', new File([file], file.name, { type }))
  return request(context, 'upload/avatars/picture', (stored) => stored, {
    body,
    accept: true,
    patience: uploadPatience,
    onFailure: () => showToastMessage('请重试！'),
  })
}
