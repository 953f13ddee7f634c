/** Keeps short texts on the device. Where the browser allows no storage they last until the app is closed. */
export const storage: Pick<Storage, 'getItem' | 'setItem' | 'removeItem'> = browserStorage() ?? memoryStorage()

/** Runs `watcher` when another window of the app has changed the text. */
export const watchStorage = (key: string, watcher: () => void) =>
  globalThis.addEventListener?.('storage', (event) => event.key === key && watcher())

function browserStorage() {
  try {
    const found = globalThis.localStorage
    found.setItem('storage_test', '')
    found.removeItem('storage_test')
    return found
  } catch {
    return undefined
  }
}

function memoryStorage() {
  const texts = new Map<string, string>()
  return {
    getItem: (key: string) => texts.get(key) ?? null,
    setItem: (key: string, text: string) => void texts.set(key, text),
    removeItem: (key: string) => void texts.delete(key),
  }
}
