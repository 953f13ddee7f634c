import { useMemo } from 'react'
import { MdPhotoCamera } from 'react-icons/md'
import { Avatar } from '../../components/avatar/avatar'
import { pickedPicture, pictureKinds } from '../../components/photo/picked_picture'
import type { Control } from '../../toolkit/form/form_field'
import styles from './avatar_field.module.css'

interface Props extends Control<File | undefined> {
  /** Of the present picture. */
  readonly address: string
}

/** A new picture of the user, which goes to the server with the rest of the form. */
export function AvatarField({ address, value, onChange, id }: Props) {
  const picked = useMemo(() => value && URL.createObjectURL(value), [value])
  return (
    <label className={styles.avatar}>
      <Avatar address={picked ?? address} size={72} isRound />
      <MdPhotoCamera size={16} />
      <input
        type="file"
        accept={pictureKinds}
        aria-label="更换头像"
        id={id}
        onChange={(event) => {
          const file = pickedPicture(event)
          if (file) onChange?.(file)
        }}
      />
    </label>
  )
}

/** Only what was picked here is a new picture, whatever the profile has under the same name. */
AvatarField.from = () => undefined
