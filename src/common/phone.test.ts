import { expect, test, vi } from 'vitest'
import { device } from '../platform/device'
import { callPhone } from './phone'
import { install } from './surface'

test.each([
  ['13800000000', true, ['tel:13800000000'], []],
  ['13800000000', false, [], ['拨打电话失败，请重试']],
  ['', true, [], ['手机号为空，不能拨打电话']],
  [undefined, true, [], ['手机号为空，不能拨打电话']],
])('calls %j on a phone that can dial (%s)', (number, canDial, opened, toasts) => {
  const open = vi.spyOn(device, 'open').mockReturnValue()
  vi.spyOn(device, 'canOpen').mockReturnValue(canDial)
  const toast = vi.fn()
  install({ toast })
  callPhone(number)
  expect(open.mock.calls.map(([address]) => address)).toEqual(opened)
  expect(toast.mock.calls.map(([text]) => text)).toEqual(toasts)
  vi.restoreAllMocks()
})
