import type { Opened } from '../../framework/navigator'
import { Spinner } from '../../toolkit/controls/spinner'
import { Popup } from '../../toolkit/popup'

export const BusyOverlay = ({ entry }: { entry: Opened }) => (
  <Popup entry={entry} label="请稍候" place="late">
    <Spinner />
  </Popup>
)
