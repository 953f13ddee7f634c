import { type ReactNode, useState } from 'react'
import { Kept } from '../framework/view'

interface Props {
  readonly isShown: boolean
  readonly children: ReactNode
}

/** One of the pages of a tabbed screen. It is made when it first shows and then kept, wherever it was scrolled to. */
export function PageKeepAlive({ isShown, children }: Props) {
  const [isMade, setMade] = useState(isShown)
  if (isShown && !isMade) setMade(true)
  if (!isMade) return null
  return (
    <div style={{ position: 'absolute', inset: 0 }} data-seen={isShown} inert={!isShown}>
      <Kept isSeen={isShown}>{children}</Kept>
    </div>
  )
}
