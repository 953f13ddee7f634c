import type { CSSProperties } from 'react'
import styles from './picture.module.css'

interface Props {
  /** Such as "assets/images/contract/money.png". */
  readonly name: string | null | undefined
  /** Width and height; left out where a style sheet sets them. */
  readonly size?: number
  /** Draws the shape in the text colour of its place. */
  readonly tinted?: boolean
  readonly className?: string
}

/** One of the app's own pictures. It only decorates: the words beside it say the same. */
export function Picture({ name, size, tinted, className = '' }: Props) {
  const url = pictureUrl(name)
  const box = size && { width: size, height: size }
  if (!tinted) return <img src={url} alt="" className={className} style={box || undefined} />
  const style = { '--drawing': `url("${url}")`, ...box } as CSSProperties
  return <span aria-hidden className={`${styles.tinted} ${className}`} style={style} />
}

// The build puts drawings under 4 KB into the script itself, so no icon arrives later than its screen.
const drawings = import.meta.glob<string>('./images/**/*.svg', { eager: true, import: 'default' })

/** Pictures that show the same thing as another. */
const sameAs: Readonly<Record<string, string>> = {
  'small-1': 'menu/sale',
  'small-2': 'contract/hetong',
  'tabbar/hetong': 'contract/hetong',
  'menu/contract': 'contract/hetong',
  'menu/customerClient': 'tabbar/kehu',
  'menu/customerPublic': 'public',
  'menu/customerInvoice': 'invoice',
  'menu/main': 'tabbar/kanban',
  'menu/saleRanking': 'tabbar/paiming',
  'menu/teamRanking': 'tabbar/paihang',
  'menu/countTrend': 'tabbar/zoushi',
}

/** The drawing for a name; a neutral one for a name that the app does not know, such as one from a newer server. */
export function pictureUrl(name: string | null | undefined): string {
  const key = name?.replace(/^assets\/images\/(.+)\.png$/, '$1') ?? ''
  return drawings[`./images/${sameAs[key] ?? key}.svg`] ?? drawings['./images/neutral.svg']
}
