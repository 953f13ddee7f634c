import type { ChangeEvent } from 'react'
import { showToastMessage } from '../../common/toast'

/** An iPhone turns a picture from its camera into one of these. */
export const pictureKinds = 'image/jpeg,image/png,image/gif,image/webp'

/** Servers take no more, and cut the line without a word. */
const megabytes = 20

/** The picture that was just picked; of one that is too large the user hears. The same one can be picked again. */
export function pickedPicture({ target }: ChangeEvent<HTMLInputElement>): File | undefined {
  const file = target.files?.[0]
  target.value = ''
  if (!file || file.size <= megabytes * 1024 * 1024) return file
  showToastMessage(`图片不能超过${megabytes}MB`)
  return undefined
}
