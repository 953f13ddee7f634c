import { spawn, spawnSync } from 'node:child_process'
import { type AddressInfo, createServer } from 'node:net'

/** Whether this machine has WebKit, the engine of every browser on an iPhone, and a screen that nobody sees. */
export const hasWebKit = spawnSync('which', ['WebKitWebDriver', 'Xvfb']).status === 0

/** Opens a window of WebKit by Debian's driver for it. That has a mouse, no fingers. */
export async function openWebKit() {
  const port = await freePort()
  // The last line ends all of it together with the pipe to this process, whatever becomes of that.
  const script = `
    Xvfb -displayfd 1 2> /dev/null | { read display && DISPLAY=:$display exec WebKitWebDriver --port=${port}; } &
    read end; kill 0`
  const driver = spawn('sh', ['-c', script], { detached: true, stdio: ['pipe', 'ignore', 'ignore'] })
  const ended = new Promise((resolve) => driver.on('exit', resolve))

  async function send(method: 'GET' | 'POST', path: string, body: object = {}) {
    // A browser that does not start never answers.
    const signal = AbortSignal.timeout(60_000)
    const options = method === 'POST' ? { signal, method, body: JSON.stringify(body) } : { signal }
    const { value } = await (await fetch(`http://127.0.0.1:${port}${path}`, options)).json()
    if (value?.error) throw new Error(`${value.error} ${value.message} ${JSON.stringify(body)}`)
    return value
  }
  await retried(() => send('GET', '/status'))
  const { sessionId } = await send('POST', '/session', { capabilities: {} })
  const post = (path: string, body?: object) => send('POST', `/session/${sessionId}/${path}`, body)

  /** Of all that a path leads to what was drawn last. */
  async function find(path: string): Promise<string> {
    const element = await post('element', { using: 'xpath', value: `(${path})[last()]` })
    return `element/${Object.values(element)[0]}`
  }

  return {
    goTo: (url: string) => post('url', { url }),
    run: <A extends unknown[], R>(script: (...args: A) => R, ...args: A): Promise<Awaited<R>> =>
      post('execute/sync', { script: `return (${script})(...arguments)`, args }),
    see: (name: string) => retried(() => find(named(name))),
    /** Taps a button as soon as nothing lies above it any more. */
    tap: (name: string) => retried(async () => post(`${await find(`${named(name)}/ancestor-or-self::button`)}/click`)),
    type: (name: string, text: string) => retried(async () => post(`${await find(named(name))}/value`, { text })),
    /** The phone's back key, or a swipe from the edge. */
    pressBack: () => post('back'),
    async close() {
      driver.stdin.end()
      await ended
    },
  }
}

const named = (name: string) =>
  `//*[@aria-label="${name}" or @placeholder="${name}" or normalize-space(text())="${name}"]`

/** Tries again until it works, or gives up with the last failure. */
async function retried<T>(attempt: () => Promise<T>): Promise<T> {
  const end = Date.now() + 20_000
  for (;;) {
    try {
      return await attempt()
    } catch (failure) {
      if (Date.now() > end) throw failure
      await new Promise((resume) => setTimeout(resume, 100))
    }
  }
}

function freePort() {
  const server = createServer()
  return new Promise<number>((resolve) =>
    server.listen(0, '127.0.0.1', () => {
      const { port } = server.address() as AddressInfo
      server.close(() => resolve(port))
    }),
  )
}
