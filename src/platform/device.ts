/** Whether the app runs on an iPhone or iPad; anything else counts as an Android phone. */
export const isIos = () => /iPhone|iPad|iPod/.test(globalThis.navigator?.userAgent ?? '')

/** Gives the bar at the top of the screen a colour (0xAARRGGBB). The browser picks icons that can be read on it. */
export function setBarStatus(isDarkIcon: boolean, color = 0): void {
  if (isIos()) return
  // No browser has a transparent bar: white or the app's blue bring the icons that were asked for.
  const rgb = color >>> 24 ? color & 0xffffff : isDarkIcon ? 0xffffff : 0x2e6fe5
  globalThis.document
    ?.querySelector('meta[name="theme-color"]')
    ?.setAttribute('content', `#${rgb.toString(16).padStart(6, '0')}`)
}

export type Purpose = 'web' | 'phone' | 'update'

/** Loads and installs a package. Ends when that is done or was handed on, and fails when it cannot be done. */
type Download = (
  address: string,
  onEvent: (event: { readonly percent?: number }) => void,
  signal: AbortSignal,
) => Promise<void>

/** What the phone does outside the app's own pages. A test may put others in. */
interface Device {
  canOpen(address: string, purpose?: Purpose): boolean
  /** Does nothing with an address that it cannot open. */
  open(address: string, purpose?: Purpose): void
  requestStorage(): Promise<boolean>
  openAppSettings(): void
  download: Download
}

const schemes: Readonly<Record<Purpose, readonly string[]>> = {
  web: ['http:', 'https:'],
  phone: ['tel:'],
  update: ['http:', 'https:', 'itms-apps:', 'itms-appss:', 'market:'],
}

export const device: Device = {
  canOpen: (address, purpose = 'web') => schemes[purpose].includes(urlOf(address)?.protocol ?? ''),

  open(address, purpose) {
    if (!device.canOpen(address, purpose)) return
    // Another app takes over without a page of its own, so a new window would stay there empty.
    if (device.canOpen(address)) window.open(urlOf(address), '_blank', 'noopener')
    else location.assign(address)
  },

  // A browser saves downloads without being allowed to, and lets no page open the phone's settings.
  requestStorage: async () => true,
  openAppSettings: () => {},

  async download(address, onEvent) {
    if (!device.canOpen(address)) throw new Error('The package has no address that can be opened')
    device.open(address)
    // From here on the browser shows how far it is; the pause keeps a second tap from loading it twice.
    onEvent({ percent: 100 })
    await new Promise((resume) => setTimeout(resume, 3000))
  },
}

/** Where a web page is found. One from the app's own address could reach what the app keeps, a foreign one cannot. */
export function webPage(address: string) {
  const url = device.canOpen(address) ? urlOf(address) : undefined
  return url && { href: url.href, isForeign: url.origin !== location.origin }
}

/** People write web addresses without their protocol. */
function urlOf(address: string): URL | undefined {
  const isWhole = /^\s*([a-z][a-z\d+-]*:|[/?#.])/i.test(address)
  try {
    return address ? new URL(isWhole ? address : `http://${address}`, globalThis.location?.href) : undefined
  } catch {
    return undefined
  }
}
