import { expect, test } from 'vitest'
import {
  addProduct,
  fromSaved,
  lineKey,
  markOf,
  named,
  removeLines,
  setQuantity,
  toggleSpec,
  totalsOf,
} from './chosen_lines'
import { changeLines, SaleGlobalStore } from './store'

const lock = { id: 7, name: '门锁', code: 'L7', price: '99.90', showImage: 'lock.svg', specCount: '0' }
const white = { id: 71, product_id: 9, specification: '白', code: 'S71', price: '12.50' }
const black = { ...white, id: 72, specification: '黑', code: 'S72', price: '0.1' }
const saved = fromSaved([
  { id: 71, productId: 9, code: 'S71', price: '10.00', amount: '2', money: '20.00', ordersProductId: 501 },
  { productId: 7, code: 'L7', price: '5.50', amount: '1', money: '5.50', ordersProductId: 502 },
])

test('the totals are right to the cent after every change', () => {
  const steps = [
    [(lines) => addProduct(lines, lock), 1, 99.9],
    [(lines) => addProduct(lines, lock), 1, 99.9], // a second tap
    [(lines) => toggleSpec(lines, white), 2, 112.4],
    [(lines) => toggleSpec(lines, black), 3, 112.5],
    [(lines) => setQuantity(lines, lineKey(lines[0]), 3), 5, 312.3],
    [(lines) => setQuantity(lines, lineKey(lines[2]), 3), 7, 312.5],
    [(lines) => toggleSpec(lines, black), 4, 312.2],
    [(lines) => setQuantity(lines, lineKey(lines[1]), 0), 3, 299.7],
    [(lines) => removeLines(lines, ['L7']), 0, 0],
  ] satisfies [(lines: ReturnType<typeof fromSaved>) => ReturnType<typeof fromSaved>, number, number][]
  let lines = fromSaved([])
  for (const [change, numCount, moneyCount] of steps) {
    const before = structuredClone(lines)
    const next = change(lines)
    expect(lines).toEqual(before)
    lines = next
    expect(totalsOf(lines)).toEqual({ numCount, moneyCount })
  }
  expect(lines).toEqual([{ ...white, n: 0, m: 0 }])
})

test('lines of a saved order keep what the server sent, and stay when their specification is tapped', () => {
  expect(totalsOf(saved)).toEqual({ numCount: 3, moneyCount: 25.5 })
  expect(toggleSpec(saved, white)).toBe(saved)
  expect(addProduct(saved, lock)).toBe(saved)
  const changed = setQuantity(saved, lineKey(saved[0]), 3)
  expect(changed[0]).toMatchObject({ ordersProductId: 501, product_id: 9, n: 3, m: 30, amount: '2' })
  expect(changed[1]).toBe(saved[1])
})

test('a line without a readable price keeps its quantity', () => {
  const lines = addProduct([], { ...lock, price: '面议' })
  expect(setQuantity(lines, lineKey(lines[0]), 5)).toEqual(lines)
  expect(totalsOf(lines)).toEqual({ numCount: 1, moneyCount: 0 })
})

test('a line without a code is deleted alone', () => {
  const lines = [{ id: 1 }, { id: 2, code: '' }, { id: 3, code: 'A' }, { id: 4, code: 'A' }]
  expect(removeLines(lines, [markOf(lines[1])])).toEqual([lines[0], lines[2], lines[3]])
  expect(removeLines(lines, [markOf(lines[2])])).toEqual([lines[0], lines[1]])
})

test('lines take over the names of listed products', () => {
  const lines = named(saved, [lock])
  expect(lines[1]).toMatchObject({ productName: '门锁', showImage: 'lock.svg', price: '5.50' })
  expect(named(lines, [lock])).toBe(lines)
})

test('whoever shows the lines hears of new ones even when the totals are the same', () => {
  const { saleStore } = SaleGlobalStore
  const told: unknown[] = []
  const end = saleStore.watch(() => {
    const { chooseProductSpecs, moneyCount } = saleStore.state
    told.push([chooseProductSpecs.length, moneyCount])
  })
  changeLines((lines) => toggleSpec(lines, white))
  changeLines((lines) => setQuantity(lines, lineKey(white), 0))
  changeLines((lines) => toggleSpec(lines, white))
  end()
  expect(told).toEqual([
    [1, 12.5],
    [1, 0],
    [0, 0],
  ])
})
