import { expect } from '@playwright/test'
import { roads } from './roads'

/** Runs a function in the page of whatever browser it is. */
type Run = <A extends unknown[], R>(script: (...args: A) => R, ...args: A) => Promise<Awaited<R>>

/** Opens every screen above the one that is there: each has all that it asks for, and nothing fails. */
export async function openEveryScreen(run: Run): Promise<void> {
  await run(keepErrors)
  for (const [route, args] of Object.entries(roads)) {
    const { text, torn } = await run(openScreen, { route, ...args })
    expect.soft(text, route).not.toMatch(/^$|没有加载到内容|加载失败|不存在/)
    expect.soft(torn, `${route}: these stand out of their cards`).toEqual([])
    expect.soft(await run(errors), route).toEqual([])
  }
}

// These run in the page.

export function keepErrors() {
  const { fetch } = window
  const kept = { errors: [] as string[], underway: 0 }
  addEventListener('error', ({ message }) => kept.errors.push(message))
  addEventListener('unhandledrejection', ({ reason }) => kept.errors.push(`${reason}`))
  console.error = (...parts) => kept.errors.push(parts.join(' '))
  window.fetch = (...request) => {
    kept.underway++
    return fetch(...request).finally(() => kept.underway--)
  }
  Object.assign(window, { kept })
}

export const errors = () => (window as unknown as { kept: { errors: string[] } }).kept.errors.splice(0)

/** Opens a screen, waits until it has all that it asks for, and looks at it. */
async function openScreen(asked: object) {
  const { kept } = window as unknown as { kept: { underway: number } }
  const screens = () => [...document.querySelectorAll<HTMLElement>('[data-covered]')]
  const before = screens().length
  const busy = '[aria-label="加载中"]:not([aria-hidden="true"] *)'
  postMessage(asked)
  do await new Promise((next) => setTimeout(next, 20))
  while (screens().length === before || kept.underway > 0 || screens().at(-1)!.querySelector(busy))
  const end = (element: Element) => element.getBoundingClientRect().right
  const parts = [...screens().at(-1)!.querySelectorAll('button > *')]
  const torn = parts.filter((part) => end(part) > end(part.parentElement!) + 1).map(({ textContent }) => textContent)
  return { text: screens().at(-1)!.textContent, torn }
}
