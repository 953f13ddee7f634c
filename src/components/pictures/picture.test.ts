import { expect, test } from 'vitest'
import { menuGroupsOf } from '../../../demo/menu'
import type { User } from '../../../demo/records'
import { pictureUrl } from './picture'

const sources = import.meta.glob<string>('../../**/*.{ts,tsx}', { eager: true, query: '?raw', import: 'default' })
const named = Object.values(sources).flatMap((source) => source.match(/assets\/images\/[\w/.-]+\.png/g) ?? [])
const menu = menuGroupsOf({ authority: 'admin' } as User).flatMap(({ children }) => children.map(({ icon }) => icon))
const neutral = pictureUrl('assets/images/neutral.png')

test('has a drawing for every picture that a screen or the menu names', () => {
  expect([...named, ...menu].filter((name) => pictureUrl(name) === neutral)).toEqual([])
})

test.each([undefined, '', 'assets/images/new.png', '../login_logo', 'constructor'])(
  'shows a neutral picture for %j',
  (name) => expect(pictureUrl(name)).toBe(neutral),
)
