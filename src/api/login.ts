import { showErrorMessage } from '../common/alerts'
import { dateTimeText } from '../common/dates'
import { settings } from '../common/settings'
import { beginSignIn } from '../common/sign_in'
import type { Context } from '../framework/component'
import { ProductSpec } from '../model/product_spec'
import { type JsonMap, listOf, mapOf } from '../model/record'
import { messageOf, StatusCode } from '../model/status_code'
import { UpdateVersion } from '../model/update_version'
import { clock } from '../platform/clock'
import { isIos } from '../platform/device'
import type { Fields } from '../service/form'
import { ask } from '../service/send'
import { signature } from '../service/signature'
import { dataIn } from './result'

// Requests that need no sign-in. They carry no token, and a 401 is a failure like any other.

const askServer = <T>(path: string, body: Fields, read: (answer: JsonMap) => T) =>
  ask(settings.apiBase + path, { body }, read)
const apikey = () => dateTimeText(new Date(clock.now()))

/** Gives the empty text when the user is signed in, otherwise what to tell the user. */
export async function login(context: Context, user_name: string, password: string, rid: string): Promise<string> {
  const fields = { user_name, password, apikey: apikey(), ...signature(), rid }
  // Whoever has gone on to another screen has given up, and may be signing in there.
  const read = readSignIn(() => context.isShown)
  return refusalOf(await askServer('login', fields, read))
}

/** Gives what `login` gives. The fields of the request are added to the caller's. */
export async function register(context: Context, fields: Record<string, string>): Promise<string> {
  Object.assign(fields, { apikey: apikey(), ...signature() })
  const read = readSignIn(() => context.isOpen)
  return refusalOf(await askServer('register', fields, read))
}

/** True when the new password holds; the user is then signed in. */
export async function forgetPassword(
  context: Context,
  user_name: string,
  mobile: string,
  password: string,
  captcha: string,
): Promise<boolean> {
  const fields = { user_name, mobile, password, captcha, apikey: apikey(), appApiSendTime: String(clock.now()) }
  const read = readSignIn(() => context.isOpen)
  const signIn = await askServer('forget/password', fields, read)
  if (signIn?.isSignedIn) return true
  showErrorMessage(signIn?.message, context)
  return false
}

export const sendCode = (mobile: string, codeType: string): Promise<StatusCode | undefined> =>
  askServer('sendSms', { codeType, mobile }, StatusCode.fromJson)

/** The editions to choose from, and the `value` of the one to propose. */
export const getProductSpecs = () =>
  askServer('productSpecs', {}, (answer) => {
    const data = mapOf(answer.data)
    return { lists: listOf(ProductSpec)(data, 'lists'), select: data.selectSpecId }
  })

/** A map without `version` when there is nothing newer; nothing when the server gave no usable answer. */
export function getUpdateVersion(patience?: number): Promise<{ readonly version?: UpdateVersion } | undefined> {
  const body = { versionCode: settings.buildNumber, platform: isIos() ? 'ios' : 'android' }
  return ask(`${settings.versionBase}update_version`, { body, patience }, (answer) => {
    if (answer.status == null) return undefined
    const found = answer.status === 'success' && dataIn(answer)
    return found ? { version: UpdateVersion.fromJson(found) } : {}
  })
}

interface SignIn {
  readonly isSignedIn: boolean
  readonly message?: string
}

/** An answer with a message refuses, whatever else it holds. */
const readSignIn =
  (isWanted: () => boolean) =>
  (answer: JsonMap): SignIn => {
    const { status, message, token_type, access_token } = answer
    if (status !== undefined && message !== undefined) return { isSignedIn: false, message: messageOf(answer) }
    if (!token_type || !access_token) return { isSignedIn: false }
    // Someone else may be signed in by now.
    if (isWanted()) beginSignIn(`${token_type} ${access_token}`)
    return { isSignedIn: true }
  }

export const noAnswer = '请求出错，请重试!'

const refusalOf = (signIn?: SignIn) => (signIn?.isSignedIn ? '' : signIn?.message || noAnswer)
