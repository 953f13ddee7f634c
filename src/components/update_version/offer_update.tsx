import type { Surface } from '../../common/surface'
import { UpdateVersionDialog } from './update_version_dialog'

/** Shows the dialog over the calling screen. The back key declines, unless the update is forced. */
export const offerUpdate: Surface['offerUpdate'] = (context, data, doneCallback) => {
  const isForced = data.isForce >= 1
  const { result } = context.navigator.show(
    (entry) => <UpdateVersionDialog context={context} data={data} onDecline={isForced ? undefined : entry.close} />,
    { mayClose: () => !isForced },
  )
  void result.then(() => {
    if (context.isOpen) doneCallback?.()
  })
}
