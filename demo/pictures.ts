import type { Company } from './store'

const colours = ['#2E6FE5', '#1B9E77', '#C2572B', '#7B5BD6', '#B5478C', '#3A7D8C', '#8A6D1F']
const banners = ['专业数据管家，让您客户无忧', '今天联系客户了吗？', '签约有礼：季度冲刺进行中']
const blues = ['#2E6FE5', '#2A86B8', '#4A5FC1']

/** One device of each branch of the catalogue, drawn on a field of 96 by 96. */
const devices = [
  '<rect x="36" y="14" width="24" height="68" rx="6"/><circle class="hole" cx="48" cy="32" r="6"/><rect x="44" y="52" width="34" height="8" rx="4"/>',
  '<path d="M20 30h44l12 18-12 10H20z"/><circle class="hole" cx="56" cy="44" r="8"/><rect x="30" y="58" width="8" height="22"/>',
  '<circle cx="48" cy="48" r="28"/><circle class="hole" cx="48" cy="48" r="18"/><circle cx="48" cy="48" r="8"/>',
  '<path d="M48 14a24 24 0 0 0-12 45v9h24v-9a24 24 0 0 0-12-45z"/><rect x="38" y="72" width="20" height="8" rx="3"/>',
  '<rect x="18" y="46" width="60" height="24" rx="6"/><rect x="26" y="18" width="5" height="30"/><rect x="65" y="18" width="5" height="30"/><circle class="hole" cx="30" cy="58" r="4"/>',
]

/** A written page with a seal, for the attachments of a contract. */
const paper = `<g fill="#C9D2DF"><rect x="24" y="20" width="48" height="5"/>${[34, 42, 50, 58, 66]
  .map((y) => `<rect x="16" y="${y}" width="64" height="3"/>`)
  .join('')}</g><circle cx="66" cy="72" r="11" fill="none" stroke="#D64545" stroke-width="2"/>`

/** Draws the pictures that no user has uploaded. */
export function drawPicture({ users, products }: Company, kind: string, id: number): string | undefined {
  const colour = colours[id % colours.length]
  if (kind === 'avatar') {
    const user = users.find((one) => one.id === id)
    return user && picture(96, 96, colour, label(user.realName.slice(-2), 48, 60, 34))
  }
  if (kind === 'product') {
    const product = products.find((one) => one.id === id)
    if (!product) return undefined
    const device = devices[Number(String(product.category)[0]) - 1]
    return picture(96, 96, '#EEF2F8', `<style>.hole{fill:#EEF2F8}</style><g fill="${colour}">${device}</g>`)
  }
  if (kind === 'paper') return picture(96, 96, '#FFFFFF', paper)
  if (kind === 'banner' && banners[id - 1]) {
    const rings =
      '<g fill="#fff"><circle cx="620" cy="60" r="150" opacity=".12"/><circle cx="690" cy="270" r="110" opacity=".1"/></g>'
    return picture(720, 360, blues[id - 1], rings + label(banners[id - 1], 360, 194, 40))
  }
  return undefined
}

const picture = (width: number, height: number, colour: string, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}" preserveAspectRatio="xMidYMid slice">` +
  `<rect width="${width}" height="${height}" fill="${colour}"/>${content}</svg>`

const label = (text: string, x: number, y: number, size: number) =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="#fff" text-anchor="middle" font-family="sans-serif">${escapeText(text)}</text>`

export const escapeText = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`)
