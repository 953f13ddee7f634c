import { expect, type Page } from '@playwright/test'
import { button, pressBack, test } from './app'

const condition = (page: Page, name: string) => page.getByRole('region', { name })
const requests = (page: Page) => page.getByRole('list', { name: '请求' }).getByRole('listitem')

test.describe('the header of a list', () => {
  test.beforeEach(async ({ page, gallery }) => {
    await page.goto(gallery('components/list_header'))
  })

  test('filters by what was chosen on several pages, until it is reset', async ({ page }) => {
    await button(page, '筛选').tap()
    await condition(page, '状态').getByText('意向客户').tap()
    await button(page, '业务员').tap()
    await condition(page, '业务员').getByText('业务员30').tap()
    await expect(requests(page)).toHaveCount(0)
    await button(page, '确定').tap()
    await expect(button(page, '筛选')).toHaveAttribute('aria-expanded', 'false')
    await expect(button(page, '筛选')).toHaveAttribute('aria-pressed', 'true')
    await expect(requests(page)).toHaveText([/status=2\n?.*assignedTo=30/s])
    await expect(requests(page)).toHaveText([/createdDate=\[null, null\]/])

    await button(page, '筛选').tap()
    await expect(button(page, '业务员30')).toBeInViewport()
    await expect(button(page, '业务员30')).toHaveAttribute('aria-pressed', 'true')
    await expect(button(page, '意向客户')).toHaveAttribute('aria-pressed', 'true')
    await button(page, '重置').tap()
    await expect(requests(page).first()).toHaveText(/name=$/)
    await expect(button(page, '筛选')).toHaveAttribute('aria-pressed', 'false')
    await button(page, '筛选').tap()
    await expect(page.getByRole('region').locator('[aria-pressed=true]')).toHaveCount(0)
  })

  test('a choice that was not confirmed is forgotten', async ({ page }) => {
    await button(page, '筛选').tap()
    await button(page, '意向客户').tap()
    await expect(button(page, '意向客户')).toHaveAttribute('aria-pressed', 'true')
    await page.touchscreen.tap(180, 700)
    await expect(button(page, '筛选')).toHaveAttribute('aria-pressed', 'false')
    await button(page, '排序').tap()
    await button(page, '最后联系').tap()
    await expect(requests(page)).toHaveText([/sort=contactedDate$/])
    await button(page, '筛选').tap()
    await expect(button(page, '意向客户')).toHaveAttribute('aria-pressed', 'false')
  })

  test('a finger turns the pages of the filter, and the tabs follow', async ({ page }) => {
    await button(page, '筛选').tap()
    const devtools = await page.context().newCDPSession(page)
    await devtools.send('Input.synthesizeScrollGesture', { x: 300, y: 170, xDistance: -180, yDistance: 0 })
    await expect(button(page, '业务员')).toHaveAttribute('aria-pressed', 'true')
    await expect(button(page, '王芳')).toBeInViewport({ ratio: 1 })
  })

  test('an open menu is closed by any cell, by a tap beside it and by the back key', async ({ page }) => {
    const [filter, sort] = [button(page, '筛选'), button(page, '排序')]
    await filter.tap()
    await sort.tap()
    await expect(page.locator('[aria-expanded=true]')).toHaveCount(0)
    await sort.tap()
    await expect(sort).toHaveAttribute('aria-expanded', 'true')
    await page.touchscreen.tap(180, 700)
    await expect(sort).toHaveAttribute('aria-expanded', 'false')
    await expect(requests(page)).toHaveCount(0)

    await filter.tap()
    await pressBack(page)
    await expect(filter).toHaveAttribute('aria-expanded', 'false')
    await filter.tap()
    await button(page, '搜索').tap()
    await expect(page.getByRole('searchbox')).toBeVisible()
    await expect(button(page, '确定')).not.toBeInViewport()
  })

  test('another tap on a sort option turns the order round', async ({ page }) => {
    for (const order of ['desc', 'asc']) {
      await button(page, '排序').dblclick() // opens the menu once
      await page.getByRole('button', { name: '最后联系' }).tap()
      await expect(requests(page).first()).toHaveText(new RegExp(`dataIndex=contactedDate\norder=${order}`))
    }
    await button(page, '排序').tap()
    await expect(page.getByRole('button', { name: '最后联系 升序' })).toHaveAttribute('aria-pressed', 'true')
  })

  test('a search closes the keyboard first, and its text stays when the field goes', async ({ page }) => {
    await button(page, '搜索').tap()
    const field = page.getByPlaceholder('客户名称')
    await expect(field).toBeFocused()
    await page.keyboard.type('云栖')
    await expect(requests(page)).toHaveCount(0)
    await page.keyboard.press('Enter')
    await expect(field).not.toBeFocused()
    await expect(requests(page)).toHaveText([/name=云栖/])

    // The next search replaces the last one; another tap places the caret.
    await field.tap()
    await page.keyboard.insertText('\u2068西溪\u2069') // as other apps copy it
    await expect(field).toHaveValue('西溪')
    await page.keyboard.press('Enter')
    await field.tap({ position: { x: 200, y: 25 } })
    await field.tap({ position: { x: 200, y: 25 } })
    await page.keyboard.type('云栖')
    await page.keyboard.press('Enter')
    await expect(requests(page).first()).toHaveText(/name=西溪云栖/)

    await page.getByText('取消').dblclick() // opens no menu
    await expect(button(page, '搜索')).toHaveAttribute('aria-pressed', 'true')
    await expect(button(page, '排序')).toHaveAttribute('aria-expanded', 'false')
    await button(page, '搜索').tap()
    await page.keyboard.type('云栖')
    await expect(field).toHaveValue('云栖')
    await page.getByText('取消').tap()
    await button(page, '排序').tap()
    await page.getByRole('button', { name: '创建时间' }).last().tap()
    await expect(requests(page).first()).toHaveText(/name=云栖/)
  })
})

test('a category is chosen down a tree, and the panel shows the way', async ({ page, gallery }) => {
  await page.goto(gallery('components/list_header&like=product'))
  await button(page, '筛选').tap()
  await condition(page, '分类').getByRole('button').tap()
  await page.getByRole('option', { name: '智能门禁' }).tap()
  await page.getByRole('option', { name: '人脸' }).tap()
  await button(page, '确认').tap()
  await expect(condition(page, '分类')).toContainText('安防设备/智能门禁与楼宇对讲一体化解决方案/人脸')
  await button(page, '确定').tap()
  await expect(requests(page)).toHaveText([/category=\[3, 17, 2\]/])
})
