import { CustomerFunnel } from '../../src/pages/dashboard_page/home/charts'

const customers = [
  { title: '初步接触', key: '1', count: 38 },
  { title: '需求确认', key: '2', count: 26 },
  { title: '方案报价', key: '3', count: 17 },
  { title: '商务谈判', key: '4', count: 11 },
  { title: '签约成交', key: '5', count: 8 },
]

/** As on the home board. */
export default () => (
  <div style={{ width: 350, height: 360, margin: 'auto', background: '#fff' }}>
    <CustomerFunnel items={customers} />
  </div>
)
