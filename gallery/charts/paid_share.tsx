import { PaidShare } from '../../src/pages/contract_page/detail_page/summary'

const detail = {
  percent: 0.07,
  percentData: [
    { title: '已收款', percent: 0.07 },
    { title: '未收款', percent: 0.93 },
  ],
}

/** As small as on the contract screen. */
export default () => (
  <div style={{ width: 110, height: 105, margin: '100px auto', background: '#fff' }}>
    <PaidShare detail={detail} />
  </div>
)
