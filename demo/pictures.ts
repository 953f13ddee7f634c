import type { Company } from './store'

const colours = ['#2E6FE5', '#1B9E77', '#C2572B', '#7B5BD6', '#B5478C', '#3A7D8C', '#8A6D1F']
const banners = ['专业数据管家，让您客户无忧', '今天联系客户了吗？', '签约有礼：季度冲刺进行中']

/** Draws the pictures that no user has uploaded. */
export function drawPicture({ users }: Company, kind: string, id: number): string | undefined {
  const colour = colours[id % colours.length]
  if (kind === 'avatar') {
    const user = users.find((one) => one.id === id)
    return user && picture(96, 96, colour, label(user.realName.slice(-2), 48, 59, 34))
  }
  if (kind === 'banner' && banners[id - 1]) {
    const rings = `<circle cx="620" cy="60" r="150" fill="#fff" opacity=".12"/><circle cx="690" cy="230" r="110" fill="#fff" opacity=".1"/>`
    return picture(720, 300, colour, rings + label(banners[id - 1], 360, 166, 40))
  }
  return undefined
}

const picture = (width: number, height: number, colour: string, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">` +
  `<rect width="${width}" height="${height}" fill="${colour}"/>${content}</svg>`

const label = (text: string, x: number, y: number, size: number) =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="#fff" text-anchor="middle" font-family="sans-serif">${escapeText(text)}</text>`

export const escapeText = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`)
