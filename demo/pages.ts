import { escapeText } from './pictures'
import type { Company } from './store'

/** The company's own web pages, which the app shows in a frame. */
export function pageAt({ bulletins, products }: Company, path: string) {
  if (path === '/privacy_policy.html') {
    return page('隐私政策', [
      '这是示例公司的隐私政策。示例数据只保存在内存中，服务停止后即被清除。',
      '应用只在您签到时读取位置，只在您选择图片时访问相册。',
    ])
  }
  if (path === '/single/app_about.html') {
    return page('关于我们', ['Velmoro 帮助销售人员随时随地管理客户、合同和订单。'])
  }
  const [, kind, id] = path.match(/^\/single\/(bulletin|product)\/(\d+)\.html$/) ?? []
  const bulletin = kind === 'bulletin' && bulletins.find((one) => one.id === Number(id))
  if (bulletin) return page(bulletin.title, [bulletin.content, `发布时间：${bulletin.createdAt}`])
  const product = kind === 'product' && products.find((one) => one.id === Number(id))
  if (product)
    return page(`${product.name}产品手册`, [
      '安装前请断开电源。',
      '请由专业人员按照接线图安装，并在首次使用时完成配对。',
    ])
  return undefined
}

const page = (title: string, paragraphs: readonly string[]) => `<!doctype html>
<html lang="zh">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>${escapeText(title)}</title>
  <style>body { margin: 16px; font: 16px/1.7 sans-serif; color: #333 } h1 { font-size: 18px }</style>
  <h1>${escapeText(title)}</h1>
  ${paragraphs.map((text) => `<p>${escapeText(text)}</p>`).join('\n  ')}
</html>`
