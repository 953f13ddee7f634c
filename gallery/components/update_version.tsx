import { offerUpdate } from '../../src/components/update_version/offer_update'
import { page, type ViewProps } from '../../src/framework/component'
import { UpdateVersion } from '../../src/model/update_version'
import { device } from '../../src/platform/device'
import { toaster } from '../../src/toolkit/toast'
import { stage } from '../stage'

// `download` events of the window stand in for a phone that loads the package: a percentage, "end" or "error".
// With `locked` in the address the phone denies its storage.
device.requestStorage = async () => !location.search.includes('locked')
device.download = (address, onEvent) =>
  new Promise((end, fail) => {
    console.log(`download ${address}`)
    const listen = ({ detail }: CustomEventInit) => {
      if (detail === 'end') end()
      else if (detail === 'error') fail(new Error('The download broke off'))
      else return onEvent({ percent: detail })
      removeEventListener('download', listen)
    }
    addEventListener('download', listen)
  })

const version = UpdateVersion.fromJson({
  versionName: 'V2.4.0',
  content:
    '1. 客户列表支持按到期时间排序\n2. 签到时可以拍照\n3. 修复合同金额显示不完整的问题\n4. 优化列表滚动，长列表更流畅\n5. 拜访记录可以直接拨打联系人电话\n6. 产品搜索支持规格名称\n7. 其他细节改进',
  apkUrl: 'https://example.com/velmoro.apk',
})

const SettingPage = page<object>({ initState: () => ({}), buildView: SettingView })

function SettingView({ context }: ViewProps<object>) {
  const offer = (isForce: number) => offerUpdate(context, { ...version, isForce }, () => toaster.show('继续使用'))
  return (
    <main style={{ display: 'grid', gap: 12, padding: 16 }}>
      <button type="button" onClick={() => offer(0)}>
        检查更新
      </button>
      <button type="button" onClick={() => offer(1)}>
        强制更新
      </button>
    </main>
  )
}

export default stage(SettingPage)
