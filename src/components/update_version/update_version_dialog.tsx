import { useEffect, useRef, useState } from 'react'
import { surface } from '../../common/surface'
import { showToastMessage } from '../../common/toast'
import type { Context } from '../../framework/component'
import type { UpdateVersion } from '../../model/update_version'
import { device, isIos } from '../../platform/device'
import { Button, LinkButton } from '../../toolkit/controls/button'
import { Popup } from '../../toolkit/popup'
import { Picture } from '../pictures/picture'
import styles from './update_version_dialog.module.css'

interface Props {
  readonly context: Context
  readonly data: UpdateVersion
  /** Left out for an update that the user must take. */
  readonly onDecline?: () => void
}

export function UpdateVersionDialog({ context, data, onDecline }: Props) {
  const [progress, setProgress] = useState(0)
  const download = useRef<AbortController>(undefined)
  useEffect(() => () => download.current?.abort(), [])

  async function _updateButtonTap() {
    if (!isIos()) return _androidDownloadHandle()
    if (device.canOpen(data.appStoreUrl, 'update')) device.open(data.appStoreUrl, 'update')
    else showToastMessage(failed)
  }

  async function _androidDownloadHandle() {
    if (await device.requestStorage()) await _startDownload()
    else await _showSettingDialog()
  }

  async function _showSettingDialog() {
    const buttons = ['取消', '确认']
    const answer = await surface.dialog(context, { message: '需要打开存储权限', buttons })
    if (answer === buttons.indexOf('确认')) device.openAppSettings()
  }

  async function _startDownload() {
    if (download.current) return
    const running = new AbortController()
    download.current = running
    let percent = 0
    try {
      await device.download(data.apkUrl, (event) => setProgress((percent = event.percent ?? percent)), running.signal)
    } catch {
      percent = 0
    }
    // However it ended, the button works again: a forced update leaves the user no other way on.
    download.current = undefined
    setProgress(0)
    if (percent < 100 && !running.signal.aborted) showToastMessage(failed)
  }

  return (
    <Popup entry={{ dismiss: () => {} }} label="升级到新版本" place="center">
      <div className={styles.card}>
        <Picture name="assets/images/ic_update_bg.png" />
        <h2>升级到新版本</h2>
        <p>{data.versionName}</p>
        <div className={styles.content}>{data.content}</div>
        <footer>
          <Button onClick={_updateButtonTap} busy={progress > 0 && _getButtonText(progress)}>
            {_getButtonText(progress)}
          </Button>
          {onDecline && <LinkButton onClick={onDecline}>暂不升级</LinkButton>}
        </footer>
      </div>
    </Popup>
  )
}

const failed = '请求出错，请重试!'

function _getButtonText(progress: number): string {
  if (progress >= 100) return '正在升级'
  return progress <= 0 ? '立即升级' : `下载中${progress}%`
}
