import { type ChangeEvent, useLayoutEffect, useRef, useState } from 'react'
import { MdAdd, MdClose } from 'react-icons/md'
import { uploadContractFile } from '../../api/contract'
import { showAnswer } from '../../common/answers'
import { useSurrounding } from '../../framework/view'
import { type JsonMap, mapsIn, shown } from '../../model/record'
import { Spinner } from '../../toolkit/controls/spinner'
import type { Control } from '../../toolkit/form/form_field'
import styles from './photo_picker_tool.module.css'
import { pickedPicture, pictureKinds } from './picked_picture'

const maxFiles = 12

/**
 * Pictures attached to a form, each as the server knows it. A picked one is uploaded at once; until that is done it
 * stands among the others as "isUploading".
 */
export function PhotoPickerTool({ value, onChange }: Control<readonly JsonMap[]>) {
  const context = useSurrounding()
  const files = mapsIn({ value }, 'value')
  // Several uploads may end before the next drawing.
  const newest = useRef(files)
  useLayoutEffect(() => {
    newest.current = files
  })

  function change(next: readonly JsonMap[]) {
    newest.current = next
    onChange?.(next)
  }

  async function pick(event: ChangeEvent<HTMLInputElement>) {
    const file = pickedPicture(event)
    if (!file) return
    const picked = { path: URL.createObjectURL(file), isUploading: true }
    change([...newest.current, picked])
    const answer = await uploadContractFile(context, file, file.name)
    const others = newest.current.filter((each) => each !== picked)
    const isStored = answer?.success === true
    change(isStored ? [...others, fileOf(answer, file.name, picked.path)] : others)
    if (!isStored) showAnswer(answer)
  }

  return (
    <section aria-label="附件">
      <h2 className={styles.title}>附件</h2>
      <ul className={styles.grid}>
        {files.map((file, index) => (
          <li key={String(file.pathname ?? file.url ?? file.path ?? index)}>
            <Thumbnail file={file} />
            {file.isUploading ? (
              <Spinner label="上传中" />
            ) : (
              <button
                type="button"
                aria-label={`删除第${index + 1}个附件`}
                onClick={() => change(newest.current.filter((each) => each !== file))}
              >
                <MdClose size={16} />
              </button>
            )}
          </li>
        ))}
        {files.length < maxFiles && (
          <li>
            <label className={styles.add}>
              <MdAdd size={32} />
              <input type="file" accept={pictureKinds} aria-label="添加附件" onChange={pick} />
            </label>
          </li>
        )}
      </ul>
    </section>
  )
}

/** A form must wait for these. */
export const isUploading = (files: readonly JsonMap[]) => files.some((file) => file.isUploading)

const fileOf = ({ name, pathname, url, imgURL, size, type }: JsonMap, oldname: string, path: string): JsonMap => ({
  name,
  oldname,
  pathname,
  url,
  imgUrl: imgURL,
  downloadURL: url,
  size,
  extension: type,
  path,
})

function Thumbnail({ file }: { file: JsonMap }) {
  // The picture on the device is at hand only as long as the app that picked it runs.
  const [isLocal, setLocal] = useState(Boolean(file.path))
  const address = shown(isLocal ? file.path : file.url)
  return <img src={address} alt={shown(file.oldname ?? file.name)} onError={() => setLocal(false)} />
}
