import { type ChangeEvent, useLayoutEffect, useRef, useState } from 'react'
import { MdAdd, MdClose } from 'react-icons/md'
import { uploadContractFile } from '../../api/contract'
import { showAnswer } from '../../common/answers'
import type { Context } from '../../framework/component'
import type { JsonMap } from '../../model/record'
import { Spinner } from '../../toolkit/controls/spinner'
import styles from './photo_picker_tool.module.css'

interface Props {
  readonly context: Context
  readonly title?: string
  /** The attachments as the server knows them. The page's state keeps them. */
  readonly files: readonly JsonMap[]
  /** Hears the new list after each change. */
  readonly callBack: (files: readonly JsonMap[]) => void
}

const maxFiles = 12

/** Pictures attached to a form. A picked one is uploaded at once and joins the list when that is done. */
export function PhotoPickerTool({ context, title = '附件', files, callBack }: Props) {
  const [uploads, setUploads] = useState<readonly string[]>([])
  // Several uploads may end before the next drawing.
  const newest = useRef(files)
  useLayoutEffect(() => {
    newest.current = files
  })

  function change(next: readonly JsonMap[]) {
    newest.current = next
    callBack(next)
  }

  async function pick({ target }: ChangeEvent<HTMLInputElement>) {
    const file = target.files?.[0]
    target.value = '' // so that the same picture can be picked again
    if (!file) return
    const path = URL.createObjectURL(file)
    setUploads((paths) => [...paths, path])
    const answer = await uploadContractFile(context, file, file.name)
    setUploads((paths) => paths.filter((each) => each !== path))
    if (answer?.success === true) change([...newest.current, fileOf(answer, file.name, path)])
    else showAnswer(answer)
  }

  return (
    <section aria-label={title}>
      <h2 className={styles.title}>{title}</h2>
      <ul className={styles.grid}>
        {files.map((file, index) => (
          <li key={String(file.pathname ?? file.url ?? index)}>
            <Thumbnail file={file} />
            <button
              type="button"
              aria-label={`删除第${index + 1}个附件`}
              onClick={() => change(newest.current.filter((each) => each !== file))}
            >
              <MdClose size={16} />
            </button>
          </li>
        ))}
        {uploads.map((path) => (
          <li key={path}>
            <img src={path} alt="" />
            <Spinner label="上传中" />
          </li>
        ))}
        {files.length + uploads.length < maxFiles && (
          <li>
            <label className={styles.add}>
              <MdAdd size={32} />
              <input type="file" accept="image/*" aria-label="添加附件" onChange={pick} />
            </label>
          </li>
        )}
      </ul>
    </section>
  )
}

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
  const address = String((isLocal ? file.path : file.url) ?? '')
  return <img src={address} alt={String(file.oldname ?? file.name ?? '')} onError={() => setLocal(false)} />
}
