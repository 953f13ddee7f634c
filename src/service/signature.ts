import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { settings } from '../common/settings'
import { clock } from '../platform/clock'

/** The two fields by which the server knows the app. */
export function signature() {
  const appApiSendTime = String(clock.now())
  const signed = `appApiSendTime=${appApiSendTime}&appApiKey=${settings.appKey}`
  return { appApiSendTime, appApiSignature: bytesToHex(md5(utf8ToBytes(signed))) }
}
