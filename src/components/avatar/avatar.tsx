import { useState } from 'react'
import { Picture } from '../pictures/picture'
import styles from './avatar.module.css'

interface Props {
  readonly address: string | null | undefined
  readonly size: number
  readonly isRound?: boolean
}

/** A user's picture; a drawn one where there is none or it cannot be loaded. */
export function Avatar({ address, size, isRound }: Props) {
  const [broken, setBroken] = useState<string>()
  const className = isRound ? styles.round : ''
  if (!address || address === broken) {
    return <Picture name="assets/images/default_avatar.png" size={size} className={className} />
  }
  return (
    <img
      src={address}
      alt=""
      width={size}
      height={size}
      loading="lazy"
      className={className}
      onError={() => setBroken(address)}
    />
  )
}
