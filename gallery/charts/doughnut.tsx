import { ContractDoughnut } from '../../src/pages/dashboard_page/home/charts'

const contracts = [
  { title: '待审批', key: '1', count: 5 },
  { title: '执行中', key: '2', count: 12 },
  { title: '已完成', key: '3', count: 8 },
  { title: '已终止', key: '4', count: 2 },
]

/** As on the home board. */
export default () => (
  <div style={{ width: 350, height: 360, margin: 'auto', background: '#fff' }}>
    <ContractDoughnut items={contracts} />
  </div>
)
