import { device } from '../platform/device'
import { showToastMessage } from './toast'

/** Hands the number to the phone's dialler. */
export function callPhone(number: string | null | undefined): void {
  const address = `tel:${number}`
  if (!number) showToastMessage('手机号为空，不能拨打电话')
  else if (device.canOpen(address, 'phone')) device.open(address, 'phone')
  else showToastMessage('拨打电话失败，请重试')
}
