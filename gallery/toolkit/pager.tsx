import { useState } from 'react'
import { PageKeepAlive } from '../../src/components/page_keep_alive'
import { PageController } from '../../src/toolkit/pager/page_controller'
import { Pager } from '../../src/toolkit/pager/pager'

// The first page is built anew each time, the others are kept as they were left.
const names = ['首页', '客户', '合同', '产品', '设置']

export default function Pages() {
  const [controller] = useState(() => new PageController())
  const [reported, setReported] = useState<number[]>([])
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height: '100%' }}>
      <nav>
        {names.map((name, index) => (
          <button key={name} type="button" onClick={() => controller.jumpToPage(index)}>
            {name}
          </button>
        ))}
      </nav>
      <output>{reported.join()}</output>
      <div style={{ flex: 1, minHeight: 0 }}>
        <Pager
          controller={controller}
          count={names.length}
          onPageChanged={(page) => setReported((before) => [...before, page])}
        >
          {(page, isSeen) =>
            page === 0 ? (
              isSeen && <Rows page={page} />
            ) : (
              <PageKeepAlive isShown={isSeen}>
                <Rows page={page} />
              </PageKeepAlive>
            )
          }
        </Pager>
      </div>
    </div>
  )
}

const Rows = ({ page }: { page: number }) => (
  <ul aria-label={names[page]} style={{ height: '100%', margin: 0, overflow: 'auto', overscrollBehaviorY: 'contain' }}>
    {Array.from({ length: 40 }, (_, row) => (
      <li key={row} style={{ padding: 12 }}>
        {names[page]}
        {row}
      </li>
    ))}
  </ul>
)
