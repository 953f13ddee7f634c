import { useState } from 'react'
import { PageKeepAlive } from '../../src/components/page_keep_alive'
import { TopCommonSearch } from '../../src/components/top_common_search/top_common_search'
import { TitleBar } from '../../src/components/top_common_tabbar/title_bar'
import { page, type ViewProps } from '../../src/framework/component'
import { TextController, useWatch } from '../../src/framework/watchable'
import { stage } from '../stage'

const tabs = ['跟进', '合同']

function FramesView({ state: { controller }, context }: ViewProps<{ readonly controller: TextController }>) {
  const [searched, setSearched] = useState('')
  const [shown, setShown] = useState(0)
  const { text } = useWatch(controller)
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height: '100%' }}>
      <TitleBar context={context} title="一个标题比标题栏还要长的客户查询页面">
        <TopCommonSearch searchHint="客户名称" controller={controller} onSearch={() => setSearched(text)} />
      </TitleBar>
      <TitleBar context={context} title="客户详情" icon="close" hasSheet />
      <div style={{ background: 'var(--sheet)' }}>
        <TopCommonSearch searchHint="公告名称" controller={controller} isOnWhite onSearch={() => setSearched(text)} />
        <output>{searched}</output>
        {tabs.map((tab, index) => (
          <button key={tab} type="button" onClick={() => setShown(index)}>
            {tab}
          </button>
        ))}
      </div>
      <div style={{ position: 'relative', flex: 1 }}>
        {tabs.map((tab, index) => (
          <PageKeepAlive key={tab} isShown={index === shown}>
            <ol aria-label={tab} style={{ height: '100%', margin: 0, overflow: 'auto' }}>
              {Array.from({ length: 99 }, (_, row) => (
                <li key={row}>{tab}</li>
              ))}
            </ol>
          </PageKeepAlive>
        ))}
      </div>
    </div>
  )
}

const FramesPage = page({ initState: () => ({ controller: new TextController() }), buildView: FramesView })
export default stage(FramesPage)
