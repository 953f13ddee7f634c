import { escapeText } from './pictures'

const page = (title: string, paragraphs: readonly string[]) => `<!doctype html>
<html lang="zh">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>${escapeText(title)}</title>
  <style>body { margin: 16px; font: 16px/1.7 sans-serif; color: #333 } h1 { font-size: 18px }</style>
  <h1>${escapeText(title)}</h1>
  ${paragraphs.map((text) => `<p>${escapeText(text)}</p>`).join('\n  ')}
</html>`

export const privacyPage = page('隐私政策', [
  '这是示例公司的隐私政策。示例数据只保存在本机内存中，服务停止后即被清除。',
  '应用只在您签到时读取位置，只在您选择图片时访问相册。',
])

export const aboutPage = page('关于我们', ['Velmoro 帮助销售人员随时随地管理客户、合同和订单。'])
