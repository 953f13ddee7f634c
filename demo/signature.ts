import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import type { Fields } from './form'

/** The key that the server shares with the app; it is never sent. */
const appKey = process.env.VITE_APP_KEY ?? 'abcdefgh'

export function isSigned({ appApiSendTime, appApiSignature }: Fields) {
  return appApiSignature === bytesToHex(md5(utf8ToBytes(`appApiSendTime=${appApiSendTime}&appApiKey=${appKey}`)))
}
