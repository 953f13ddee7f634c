import { expect, test } from 'vitest'
import { device, type Purpose } from './device'

test.each<[string, Purpose | undefined, boolean]>([
  ['https://example.com/a', undefined, true],
  ['www.example.com:8080/a', undefined, true],
  ['tel:13800000000', 'phone', true],
  ['tel:13800000000', 'web', false],
  ['itms-apps://example.com/app', 'update', true],
  ['itms-apps://example.com/app', 'web', false],
  [' java\nscript:alert(1)', 'update', false],
  ['data:text/html,<p>', 'web', false],
  ['', 'web', false],
])('opens %j for %s: %s', (address, purpose, isOpened) => {
  expect(device.canOpen(address, purpose)).toBe(isOpened)
})
