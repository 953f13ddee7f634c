import { useEffect, useRef } from 'react'
import { getAreaList } from '../../../api/customer'
import { realText } from '../../../common/numbers'
import { settings } from '../../../common/settings'
import { showToastMessage } from '../../../common/toast'
import { PageFrame } from '../../../components/common_detail_edit/page_frame'
import { ListFirstRefresh } from '../../../components/refresh/list_first_refresh'
import { actions, actionType, Lifecycle } from '../../../framework/action'
import { type Context, effectOf, page, reducerOf, type ViewProps } from '../../../framework/component'
import type { Arguments } from '../../../framework/navigator'
import type { AreaCustomer } from '../../../model/customer'
import { Refusal } from '../../../model/refusal'
import { showMap } from '../../../platform/map_view'

const CustomerMapAction = actions('CustomerMapAction', { getDetail: actionType<readonly AreaCustomer[]>() })

const initState = ({ lat, lon }: Arguments) => ({
  /** Around this point customers are sought. */
  lat: lat as number | undefined,
  lon: lon as number | undefined,
  customers: [] as readonly AreaCustomer[],
})

type CustomerMapState = Readonly<ReturnType<typeof initState>>

/** The customers around the place where the user has checked in. */
export const CustomerMapPage = page({
  initState,
  buildEffect: effectOf<CustomerMapState>((on) => on(Lifecycle.changedDependencies, _onGetDetail)),
  buildReducer: reducerOf<CustomerMapState>((on, put) => on(CustomerMapAction.getDetail, put('customers'))),
  buildView: ({ state: { lat, customers }, context }: ViewProps<CustomerMapState>) => (
    <PageFrame context={context} title="附近客户" icon="close">
      {customers.length > 0 ? <CustomerMap customers={customers} /> : lat !== undefined && <ListFirstRefresh />}
    </PageFrame>
  ),
})

async function _onGetDetail(context: Context<CustomerMapState>) {
  const { lat, lon } = context.state
  if (lat === undefined || lon === undefined) return
  const found = await getAreaList(context, { lat: realText(lat), lon: realText(lon) })
  const isRefused = found instanceof Refusal
  if (found && !isRefused && found.length > 0) return context.dispatch(CustomerMapAction.getDetail(found))
  if (!context.isOpen) return
  context.navigator.close(true)
  showToastMessage(isRefused ? found.message : found ? '附近无客户!' : '请重试！')
}

function CustomerMap({ customers }: { readonly customers: readonly AreaCustomer[] }) {
  const box = useRef<HTMLDivElement>(null)
  useEffect(() => {
    const markers = customers.map(({ lat, lon, name, location }) => ({ lat, lon, name, detail: location }))
    return showMap(box.current!, { tiles: settings.mapTiles, credit: settings.mapCredit, markers })
  }, [customers])
  return <div ref={box} style={{ flex: 1 }} />
}
