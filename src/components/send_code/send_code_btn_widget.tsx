import { useEffect, useState } from 'react'
import { clock } from '../../platform/clock'
import { LinkButton } from '../../toolkit/controls/button'

interface Props {
  readonly canSend: boolean
  readonly sendCode: () => unknown
}

const pause = 60

/** After a press it counts a minute down before it takes the next one, whatever came of the request. */
export function SendCodeBtnWidget({ canSend, sendCode }: Props) {
  const [end, setEnd] = useState<number>()
  const [secondsLeft, setSecondsLeft] = useState(0)

  useEffect(() => {
    if (end === undefined) return
    const timer = setInterval(() => {
      // By the clock: a phone that shows the text message stops the ticking meanwhile.
      const left = Math.max(0, Math.ceil((end - clock.now()) / 1000))
      setSecondsLeft(left)
      if (left === 0) clearInterval(timer)
    }, 1000)
    return () => clearInterval(timer)
  }, [end])

  function press() {
    setSecondsLeft(pause)
    setEnd(clock.now() + pause * 1000)
    sendCode()
  }

  return (
    <LinkButton disabled={!canSend || secondsLeft > 0} onClick={press}>
      {secondsLeft > 0 ? `${secondsLeft}S` : '验证码'}
    </LinkButton>
  )
}
