import { expect, type Locator, type Page } from '@playwright/test'
import { stopClock } from './app'

/** The colour at a place of the picture that the layers give together, such as "#355c7d". */
export async function colorAt(page: Page, x: number, y: number): Promise<string> {
  const picture = await page.screenshot({ clip: { x, y, width: 1, height: 1 } })
  return page.evaluate(async (data) => {
    const image = await createImageBitmap(await (await fetch(`data:image/png;base64,${data}`)).blob())
    const canvas = new OffscreenCanvas(1, 1).getContext('2d')!
    canvas.drawImage(image, 0, 0)
    const [red, green, blue] = canvas.getImageData(0, 0, 1, 1).data
    return `#${((red << 16) | (green << 8) | blue).toString(16).padStart(6, '0')}`
  }, picture.toString('base64'))
}

export const layer = (page: Page | Locator, name: string) => page.locator(`p[data-layer="${name}"]`)

/** Shows a piece of the gallery at some moment of its entry animation; by default once that has ended. */
export async function open(page: Page, address: string, milliseconds = 2000) {
  await stopClock(page)
  await show(page, address, milliseconds)
}

/** The same on a page whose clock stands still already. */
export async function show(page: Page, address: string, milliseconds: number) {
  await page.goto(address)
  // Charts are drawn with the frame after the screen's own.
  const canvas = page.locator('canvas[data-layer="series"]')
  await expect(async () => {
    await page.clock.runFor(16)
    expect(await canvas.count()).toBeGreaterThan(0)
  }).toPass()
  await page.clock.runFor(milliseconds)
}
