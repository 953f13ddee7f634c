import { buildScaffoldPage } from '../../../../components/common_detail_edit/page_frame'
import { page, type ViewProps } from '../../../../framework/component'
import styles from './page.module.css'

type Row = readonly [name: string, yuanPerYear: number]

const tables: readonly { readonly heads: readonly [string, string]; readonly rows: readonly Row[] }[] = [
  {
    heads: ['使用人数', '标准版价格'],
    rows: [
      ['1 - 10人', 1980],
      ['11 - 30人', 4980],
      ['31 - 50人', 7980],
      ['51 - 100人', 12800],
    ],
  },
  {
    heads: ['软件增值服务', '价格'],
    rows: [
      ['短信通知', 600],
      ['电子合同', 1200],
      ['数据备份', 800],
      ['专属客服\n（工作日）', 2400],
      ['专属客服\n（全年）', 4800],
    ],
  },
  {
    heads: ['硬件设备', '价格'],
    rows: [
      ['录音电话盒（1席）', 360],
      ['录音电话盒（8席）', 2200],
    ],
  },
]

export const ExpensesPage = page({ initState: () => ({}), buildView: ExpensesView })

function ExpensesView({ context }: ViewProps<object>) {
  return buildScaffoldPage({
    context,
    title: '收费标准',
    child: (
      <div className={styles.tables}>
        {tables.map(({ heads, rows }) => (
          <table key={heads[0]}>
            <thead>
              <tr>
                {heads.map((head) => (
                  <th key={head}>{head}</th>
                ))}
              </tr>
            </thead>
            <tbody>
              {rows.map(([name, yuan]) => (
                <tr key={name}>
                  <td>{name}</td>
                  <td>¥ {yuan} / 年</td>
                </tr>
              ))}
            </tbody>
          </table>
        ))}
      </div>
    ),
  })
}
