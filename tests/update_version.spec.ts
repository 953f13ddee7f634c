import { expect, type Page } from '@playwright/test'
import { button, pressBack, pressBackInVain, test } from './app'

const download = (page: Page, detail: number | 'end' | 'error') =>
  page.evaluate((each) => window.dispatchEvent(new CustomEvent('download', { detail: each })), detail)

test('shows how far the download is, and works again after one that failed or ended early', async ({
  page,
  gallery,
}) => {
  const downloads: string[] = []
  page.on('console', (message) => downloads.push(message.text()))
  await page.goto(gallery('components/update_version'))
  await button(page, '强制更新').tap()
  await expect(button(page, '暂不升级')).toBeHidden()

  for (const end of ['error', 'end'] as const) {
    downloads.length = 0
    await button(page, '立即升级').tap()
    await button(page, '立即升级').tap()
    for (const percent of [1, 42]) {
      await download(page, percent)
      await expect(page.getByRole('button', { name: `下载中${percent}%` })).toBeDisabled()
    }
    expect(downloads).toEqual(['download https://example.com/velmoro.apk'])
    await download(page, end)
    await expect(page.getByText('请求出错，请重试!')).toBeVisible()
    await expect(button(page, '立即升级')).toBeEnabled()
    await expect(page.getByText('请求出错，请重试!')).toBeHidden()
  }

  await button(page, '立即升级').tap()
  await download(page, 100)
  await expect(page.getByRole('button', { name: '正在升级' })).toBeDisabled()
  await download(page, 'end')
  await expect(button(page, '立即升级')).toBeEnabled()
  await expect(page.getByText('请求出错，请重试!')).toBeHidden()
})

test('only an update that is not forced can be declined, by its button or the back key', async ({ page, gallery }) => {
  await page.goto(gallery('components/update_version'))
  const dialog = page.getByRole('dialog')
  for (const decline of [() => button(page, '暂不升级').tap(), () => pressBack(page)]) {
    await button(page, '检查更新').tap()
    await page.touchscreen.tap(10, 10)
    await expect(dialog).toBeVisible()
    await decline()
    await expect(dialog).toBeHidden()
    await expect(page.getByText('继续使用')).toBeVisible()
    await expect(page.getByText('继续使用')).toBeHidden()
  }
  await button(page, '强制更新').tap()
  await expect(dialog).toBeVisible()
  await pressBackInVain(page)
  await expect(dialog).toBeVisible()
})

test('without storage it asks for the permission and stays as it was', async ({ page, gallery }) => {
  await page.goto(`${gallery('components/update_version')}&locked`)
  await button(page, '检查更新').tap()
  await button(page, '立即升级').tap()
  await expect(page.getByText('需要打开存储权限')).toBeVisible()
  await button(page, '取消').tap()
  await expect(page.getByText('需要打开存储权限')).toBeHidden()
  await expect(button(page, '立即升级')).toBeEnabled()
})
