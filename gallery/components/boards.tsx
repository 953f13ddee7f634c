import { useState } from 'react'
import { TriangleLabel } from '../../src/components/banner/triangle_label'
import { FlBarChart } from '../../src/components/bar_chart/fl_bar_chart'
import { DataVersionItem } from '../../src/components/data_version_item/data_version_item'
import { ImageBanner } from '../../src/components/image_banner'
import { RankItem, SaleRankItem, TeamRankItem } from '../../src/components/rank/rank_items'
import { MainRank } from '../../src/model/board'

const colors = ['#2e6fe5', '#2a86b8', '#4a5fc1']
const images = colors.map(
  (color, index) =>
    `data:image/svg+xml,${encodeURIComponent(
      `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 720 300" preserveAspectRatio="none"><rect width="720" height="300" fill="${color}"/><text x="360" y="180" font-size="80" fill="#fff">${index + 1}</text></svg>`,
    )}`,
)

const rank = (place: number, name: string, avatar?: string) =>
  MainRank.fromJson({ rank: place, name, dept: '销售一部', num: '12单', money: '1280000.50元', avatar })

export default function Boards() {
  const [counts, setCounts] = useState([12, 0, 5])
  return (
    <main style={{ height: '100%', overflow: 'auto', background: 'var(--sheet)' }}>
      <div style={{ height: 180 }}>
        <ImageBanner images={images} />
      </div>
      <div style={{ display: 'flex', width: 240, margin: 12 }}>
        <DataVersionItem title="新增客户" unit="人" color="#3d5afe" count="12" />
        <DataVersionItem title="合同金额" unit="元" color="#00c853" count="1280000000" />
      </div>
      <div style={{ width: 120, height: 132, margin: '0 12px', fontSize: 9 }}>
        <FlBarChart
          groups={counts.map((value) => ({ value, width: 16, color: '#2196f3' }))}
          tooltip={(x) => `${counts[x]}人`}
          titles={(x) => `状态${x + 1}`}
        />
      </div>
      <button type="button" onClick={() => setCounts([1, 30])}>
        换数据
      </button>
      <div style={{ display: 'flex' }}>
        <RankItem item={rank(1, '陈思远', '/missing.png')} width="50%" />
        <RankItem item={rank(4, '欧阳·阿依古丽·买买提江·名字很长')} width="50%" />
      </div>
      <SaleRankItem item={rank(2, '刘静')} />
      <SaleRankItem item={rank(12, '王伟', images[1])} />
      <TeamRankItem item={rank(3, '')} />
      {['未读', '等待总经理审核'].map((message) => (
        <TriangleLabel key={message} message={message} color="#fff1b8" textStyle={{ fontSize: 12 }} size={80}>
          <p style={{ margin: 0, padding: 24 }}>春节放假安排</p>
        </TriangleLabel>
      ))}
    </main>
  )
}
