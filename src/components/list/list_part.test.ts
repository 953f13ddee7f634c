import { expect, test } from 'vitest'
import { page, slotsOf } from '../../framework/component'
import type { Navigator } from '../../framework/navigator'
import { PageStore } from '../../framework/page_store'
import { listPart } from './list_part'

const asked: string[] = []

// Rows are named by their list, what it belongs to and their place: "trips7.1".
const partOf = (name: string, loads?: 'shown') =>
  listPart(name, {
    loads,
    fields: ({ id }) => ({ id }),
    request: async (_, { id, page }) => {
      asked.push(name + page)
      const first = Number(page) * 2 - 1
      return {
        pagination: { page: Number(page) - 1, pageSize: 2, total: 4 },
        lists: [first, first + 1].map((place) => `${name}${id}.${place}`),
      }
    },
    card: () => null,
  })
const [trips, contracts, orders] = [partOf('trips'), partOf('contracts'), partOf('orders', 'shown')]

interface State {
  readonly trips: ReturnType<typeof trips.initState>
  readonly contracts: ReturnType<typeof contracts.initState>
  readonly orders: ReturnType<typeof orders.initState>
}
const { slot, field } = slotsOf<State>()
const slots = {
  trips: slot(trips.component, field('trips')),
  contracts: slot(contracts.component, field('contracts')),
  orders: slot(orders.component, field('orders')),
}
const CustomerPage = page<State>({
  initState: (args) => ({
    trips: trips.initState(args),
    contracts: contracts.initState(args),
    orders: orders.initState(args),
  }),
  slots,
  buildView: () => null,
})

const settled = () => new Promise((done) => setTimeout(done))

test('two lists on one page keep their own rows, also when they are taken down and shown again', async () => {
  const store = new PageStore(CustomerPage, { id: 7 }, {} as Navigator)
  const { root } = store
  const rows = (name: keyof State) => root.state[name].lists.join(' ')
  const [tripsTab, contractsTab, ordersTab] = Object.values(slots).map((slot) => root.child(slot))
  store.start()
  for (const tab of [tripsTab, contractsTab, ordersTab]) store.mount(tab)
  await settled()
  expect(rows('trips')).toBe('trips7.1 trips7.2')
  expect(rows('contracts')).toBe('contracts7.1 contracts7.2')

  asked.length = 0
  await tripsTab.dispatch(trips.refresh())
  store.unmount(contractsTab)
  store.unmount(ordersTab)
  root.broadcast(contracts.refresh())
  for (const slot of [slots.contracts, slots.orders]) store.mount(root.child(slot))
  await settled()
  expect(asked).toEqual(['trips1', 'orders1'])
  expect(rows('contracts')).toBe('contracts7.1 contracts7.2')
  store.close()
})
