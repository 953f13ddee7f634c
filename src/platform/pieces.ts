const pieces: Partial<Record<string, Promise<HTMLStyleElement | undefined>>> = {}

/** All pieces had come, and yet their import failed: the code is broken, or a full phone did not keep it. */
export let lastImportFailed = false

/**
 * How the built app imports what comes later. Browsers up to Chromium 153 never ask again for a module that failed once. So
 * all its pieces are fetched first, which can be tried again, and the import finds them on the phone.
 */
export async function importPieces<T>(load: () => Promise<T>, names: readonly string[] = []): Promise<T> {
  lastImportFailed = false
  const fetched = await Promise.all(names.map((name) => (pieces[name] ??= fetchPiece(name))))
  // In their order, and behind those that are there: the last word is a screen's own.
  for (const styles of fetched) if (styles && !styles.isConnected) document.body.append(styles)
  return load().catch((error) => {
    lastImportFailed = true
    throw error
  })
}

async function fetchPiece(name: string) {
  try {
    // WebKit gives back for ever what a page has begun to load, also where that failed, unless it is told to reload.
    const text = await read(name, 'default').catch(() => read(name, 'reload'))
    return name.endsWith('.css') ? Object.assign(document.createElement('style'), { textContent: text }) : undefined
  } catch (error) {
    delete pieces[name]
    throw error
  }
}

async function read(name: string, cache: RequestCache) {
  // A dead connection would hang for ever. The weakest line that is of any use brings each piece in time.
  const signal = AbortSignal.timeout(120_000)
  // In the one way in which every browser takes up what the page has begun to load.
  const answer = await fetch(`/${name}`, { mode: 'no-cors', credentials: 'include', cache, signal })
  // The sign-in of a hotel's network puts its own page in place of anything.
  const isPage = answer.headers.get('content-type')?.includes('html')
  if (!answer.ok || isPage) throw new Error(`${name}: ${answer.status}`)
  return answer.text()
}
