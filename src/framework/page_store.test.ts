import { expect, test, vi } from 'vitest'
import { actions, actionType, Lifecycle } from './action'
import { component, effectOf, page, reducerOf, slotsOf } from './component'
import { monitor } from './monitor'
import type { Arguments, Navigator } from './navigator'
import { broadcast, hasSameFields, PageStore } from './page_store'

const Visit = actions('Visit', {
  rename: actionType<string>(),
  count: actionType<number>(),
  save: actionType(),
  fail: actionType(),
})

const heard: string[] = []
const note = (who: string) => () => heard.push(who)

const Counter = component<{ count: number }>({
  buildView: () => null,
  buildReducer: reducerOf((on, put) => on(Visit.count, put('count'))),
  buildEffect: effectOf((on) => {
    on(Lifecycle.init, note('counter init'))
    on(Lifecycle.dispose, note('counter dispose'))
    on(Visit.save, note('counter save'))
  }),
})

const initState = ({ name = '' }: Arguments) => ({ name: name as string, counter: { count: 0 } })

type State = ReturnType<typeof initState>

const { slot, field } = slotsOf<State>()
const slots = { counter: slot(Counter, field('counter')) }

const VisitPage = page({
  initState,
  buildView: () => null,
  buildReducer: reducerOf<State>((on, put) => on(Visit.rename, put('name'))),
  buildEffect: effectOf((on) => {
    on(Lifecycle.changedDependencies, note('page shows'))
    on(Lifecycle.uncovered, note('page uncovered'))
    on(Visit.fail, async () => {
      await null
      throw new Error('broken')
    })
  }),
  slots,
})

function open(args = {}) {
  heard.length = 0
  const store = new PageStore(VisitPage, args, {} as Navigator, 'VisitPage')
  store.start()
  return store
}

test('an action goes to the sender, else to the other effects, else to the reducers', async () => {
  const store = open({ name: '王' })
  const counter = store.root.child(slots.counter)
  store.mount(counter)
  void store.root.dispatch(Visit.save())
  expect(heard).toEqual(['page shows', 'counter init', 'counter save'])

  const before = counter.state
  void counter.dispatch(Visit.rename('李'))
  expect(store.root.state).toEqual({ name: '李', counter: { count: 0 } })
  expect(counter.state).toBe(before)
  void store.root.dispatch(Visit.count(2))
  expect(counter.state).toEqual({ count: 2 })

  store.unmount(counter)
  void store.root.dispatch(Visit.save())
  expect(heard).toEqual(['page shows', 'counter init', 'counter save', 'counter dispose'])
})

test('an effect that fails ends quietly and is named without what it carried', async () => {
  const failed = vi.spyOn(monitor, 'failed').mockReturnValue()
  await open().root.dispatch(Visit.fail())
  expect(failed).toHaveBeenCalledWith('Visit.fail', new Error('broken'))
})

test('a covered page changes in silence and draws once when it shows again', async () => {
  const store = open()
  let drawn = 0
  store.watch(() => drawn++)
  store.cover(true)
  void store.root.dispatch(Visit.rename('赵'))
  void store.root.dispatch(Visit.count(1))
  expect(drawn).toBe(0)
  store.cover(false)
  expect(drawn).toBe(1)
  store.showAgain()
  await expect.poll(() => heard.filter((each) => each === 'page uncovered')).toHaveLength(1)
})

test('a broadcast reaches open pages only, and a closed page keeps still', () => {
  const [one, other] = [open(), open()]
  for (const store of [one, other]) store.mount(store.root.child(slots.counter))
  one.close()
  heard.length = 0
  broadcast(Visit.save())
  expect(heard).toEqual(['counter save'])
  void one.root.dispatch(Visit.rename('钱'))
  expect(one.root.state.name).toBe('')
  other.close()
})

test.each([
  [{ a: 1, b: NaN }, { a: 1, b: NaN }, true],
  [{ a: 1 }, { a: 1, b: undefined }, false],
  [{ a: [] }, { a: [] }, false],
  [null, {}, false],
])('hasSameFields(%o, %o) is %s', (one, other, result) => expect(hasSameFields(one, other)).toBe(result))
