// Keeps the app's code on the phone, so that a weak line is needed for data only.

const pieces = __PIECES__
const release = pieces.join()

addEventListener('install', (event) => event.waitUntil(keep()))
addEventListener('activate', (event) => event.waitUntil(takeOver()))
addEventListener('fetch', (event) => {
  const { origin, pathname } = new URL(event.request.url)
  if (origin !== location.origin) return
  if (pathname === '/') event.respondWith(newestPage(event.request))
  else if (pieces.includes(pathname)) event.respondWith(kept(pathname).then((found) => found ?? fetch(event.request)))
})

/** Some phones fail to open what they keep. Then the line brings it. */
const kept = (address) => caches.match(address, { cacheName: release }).catch(() => undefined)

async function keep() {
  const cache = await caches.open(release)
  await cache.addAll(['/', ...pieces])
  const [page, ...code] = await Promise.all(['/', ...pieces].map((address) => cache.match(address)))
  const text = await page.text()
  const isPage = ({ headers }) => headers.get('content-type')?.includes('html')
  // The sign-in of a hotel's network may have answered, or a newer release have come: the next start tries again.
  if (code.some(isPage) || !pieces.some((piece) => text.includes(`src="${piece}"`))) throw new Error('Not one release')
  await skipWaiting()
}

async function takeOver() {
  for (const name of await caches.keys()) if (name !== release) await caches.delete(name)
  await clients.claim()
}

/** The page names the pieces of its release: a newer one counts as soon as the line brings it within a second. */
async function newestPage(request) {
  const page = await kept('/')
  if (!page) return fetch(request)
  const late = new Promise((resolve) => setTimeout(resolve, 1000, page))
  const fresh = fetch(request).then((answer) => (answer.ok ? answer : page))
  return Promise.race([fresh.catch(() => page), late])
}
