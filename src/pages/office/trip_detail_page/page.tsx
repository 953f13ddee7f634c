import { MdDeleteOutline, MdOutlineEdit } from 'react-icons/md'
import { clockTrip, deleteTrip, getTripShow } from '../../../api/office'
import { showAnswer } from '../../../common/answers'
import { TripAction, TripDatingAction } from '../../../common/broadcasts'
import { realText } from '../../../common/numbers'
import { toCustomerMap, toTripEdit } from '../../../common/routes'
import { showToastMessage } from '../../../common/toast'
import { BottomBar } from '../../../components/record_page/bottom_bar'
import { RecordRows } from '../../../components/record_page/label_rows'
import { operate } from '../../../components/record_page/operate'
import { type RecordState, recordPage } from '../../../components/record_page/record_page'
import { actions, actionType } from '../../../framework/action'
import { type Context, effectOf, reducerOf } from '../../../framework/component'
import { useBusy } from '../../../framework/view'
import { type JsonMap, text } from '../../../model/record'
import { clock } from '../../../platform/clock'
import { inSignIn } from '../../../service/request'
import { Button } from '../../../toolkit/controls/button'
import { Spinner } from '../../../toolkit/controls/spinner'
import styles from './page.module.css'
import { findCheckIn, findUser, type Whereabouts } from './whereabouts'

interface Own {
  /** Where a check-in was prepared for. From then on one can be tried: whether another counts, the server says. */
  readonly destination?: string
  /** Where the user was found last, when, and on the way to which place. */
  readonly found?: Whereabouts & { readonly destination: string; readonly time: number }
}

/** How long the place at the door stands for one indoors, in milliseconds. */
const wayIn = 10 * 60_000

const TripDetailAction = actions('TripDetailAction', {
  changeData: actionType<Own>(),
  /** Finds out early whether the user can check in, so that there is time to do something about it. */
  locate: actionType(),
  clock: actionType(),
  toMap: actionType(),
})

type TripDetailState = RecordState<JsonMap> & Own

const keys = {
  事由: 'name',
  地点: 'from',
  开始时间: 'begin',
  结束时间: 'end',
  打卡时间: 'clockTime',
  打卡地点: 'to',
  详细: 'desc',
}

export const TripDetailPage = recordPage<JsonMap, Own>('TripDetail', {
  title: '待办详情',
  load: getTripShow,
  empty: {},
  onLoaded: ({ state, dispatch }, trip) => {
    const destination = text(trip, 'from')
    if (text(trip, 'to') || destination === state.destination) return
    void dispatch(TripDetailAction.changeData({ destination }))
    void dispatch(TripDetailAction.locate())
  },
  buildReducer: reducerOf((on) => on(TripDetailAction.changeData, (_, change) => change)),
  buildEffect: effectOf((_, once) => {
    once(TripDetailAction.locate, prepare)
    once(TripDetailAction.clock, _onClock)
    once(TripDetailAction.toMap, toMap)
  }),
  view: (trip, { state, dispatch }) => (
    <>
      <RecordRows record={trip} keys={keys} />
      {text(trip, 'to') && <MapButton onClick={() => dispatch(TripDetailAction.toMap())} />}
      {state.destination !== undefined && <ClockButton onClick={() => dispatch(TripDetailAction.clock())} />}
    </>
  ),
  bottom: (_, { context }) => (
    <BottomBar
      items={[
        { text: '编辑', icon: <MdOutlineEdit />, onTap: () => toTripEdit(context, context.state.id) },
        { text: '删除', icon: <MdDeleteOutline />, onTap: () => remove(context) },
      ]}
    />
  ),
})

async function prepare(context: Context<TripDetailState>) {
  const found = await locate(context)
  if (typeof found === 'string' && found && context.isOpen) showToastMessage(found)
}

/** Where the user is. Where a phone finds nothing any more, it is where he was found just before on the same way. */
async function locate(context: Context<TripDetailState>): Promise<Whereabouts | string> {
  const destination = text(context.state.record!, 'from')
  const found = await inSignIn(context, findUser(destination))
  if (typeof found === 'string') {
    const { found: last } = context.state
    return last?.destination === destination && clock.now() - last.time < wayIn ? last : found
  }
  void context.dispatch(TripDetailAction.changeData({ found: { ...found, destination, time: clock.now() } }))
  return found
}

/** The user may have walked on since the screen opened, so the place is looked for anew. */
async function _onClock(context: Context<TripDetailState>) {
  const found = await locate(context)
  if (typeof found === 'string') return showToastMessage(found || 'GPS未获取到定位,打卡失败!')
  const { address, distance } = found
  const place = { id: context.state.id, to: address, distance: realText(distance) }
  await operate(context, { change: [clockTrip, place], done: showAnswer })
}

async function toMap(context: Context<TripDetailState>) {
  toCustomerMap(context, await findCheckIn(text(context.state.record!, 'to')))
}

const remove = (context: Context<TripDetailState>) =>
  operate(context, {
    question: { title: '删除拜访', message: '确定要删除此拜访吗？' },
    isPatient: true,
    change: [deleteTrip, context.state.id],
    done: () => {
      context.navigator.close(true)
      context.broadcast(TripDatingAction.refreshList())
      context.broadcast(TripAction.refreshList())
    },
  })

interface ButtonProps {
  readonly onClick: () => void
}

const MapButton = ({ onClick }: ButtonProps) => (
  <div className={styles.map}>
    <Button onClick={onClick} busy={useBusy(TripDetailAction.toMap) && '查看附近客户'}>
      查看附近客户
    </Button>
  </div>
)

/** Shows that it looks for the user, or is at work; a tap is answered all the same. */
function ClockButton({ onClick }: ButtonProps) {
  const isLocating = useBusy(TripDetailAction.locate)
  const isClocking = useBusy(TripDetailAction.clock)
  const isBusy = isLocating || isClocking
  return (
    <div className={styles.corner}>
      <button type="button" className={styles.clock} aria-busy={isBusy} onClick={onClick}>
        打卡
        {isBusy && (
          <i aria-hidden="true">
            <Spinner size={58} />
          </i>
        )}
      </button>
    </div>
  )
}
