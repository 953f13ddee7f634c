import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { networkInterfaces } from 'node:os'
import { resolve } from 'node:path'
import { createDemo, type DemoRequest } from './app'

export type { AppVersion, DemoRequest } from './app'
export type { Behaviour } from './faults'

interface ServeOptions {
  /** Folder of the built app, if it is to be served as well. */
  readonly appDir?: string
  /** How many customers the user `demo` has. */
  readonly customers?: number
  /** The company's clock; all sample dates stand in relation to it. */
  readonly now?: () => number
}

export type DemoServer = Awaited<ReturnType<typeof serve>>

/** Starts the built app with its sample company, for `npm start`. */
export async function start(): Promise<void> {
  const port = Number(process.env.PORT || 8080)
  const { listener } = createDemo(settingsOf({ appDir: resolve('dist/app') }))
  await listen(listener, port).catch(({ code }) => {
    console.error(`Port ${process.env.PORT || port} is taken or not allowed (${code}).`)
    console.error('Choose another one above 1024, such as: PORT=8090 npm start')
    process.exit(1)
  })
  console.log(`Velmoro runs at http://localhost:${port}`)
  for (const { address, family, internal } of Object.values(networkInterfaces()).flatMap((one) => one ?? [])) {
    if (family === 'IPv4' && !internal) console.log(`On a phone in the same network: http://${address}:${port}`)
  }
  console.log('Sign in as "demo" (administrator) or "seller" (few permissions), password "velmoro".')
  console.log('Text messages are not sent: the code is always 123456. The mobile number of "demo" is 16400000001.')
}

/** Starts a server of one's own, to test against. */
export async function serve(options: ServeOptions = {}) {
  const requests: DemoRequest[] = []
  const { listener, reset, ...controls } = createDemo({
    ...settingsOf(options),
    onRequest: (request) => requests.push(request),
  })
  let server = await listen(listener, 0, '127.0.0.1')
  const { port } = server.address() as AddressInfo

  return {
    ...controls,
    url: `http://127.0.0.1:${port}`,
    /** What was asked since the start or the last reset. */
    requests: requests as readonly DemoRequest[],
    /** Fresh data, no faults, an empty log. Those who are signed in stay so. */
    reset() {
      reset()
      requests.length = 0
    },
    /** Nobody answers any more, until `restart` at least. */
    async close() {
      const closed = new Promise((resolve) => server.close(resolve))
      server.closeAllConnections()
      await closed
    },
    async restart() {
      server = await listen(listener, port, '127.0.0.1')
    },
  }
}

/** The sample company as middleware of a development server, which keeps all other addresses. */
export function demoMiddleware() {
  const { listener } = createDemo(settingsOf({}))
  return (request: IncomingMessage, response: ServerResponse, next: () => void) => {
    const isOwn = /^\/(api|version|files|map|single)\/|^\/privacy_policy\.html/.test(request.url ?? '')
    if (isOwn) void listener(request, response)
    else next()
  }
}

const settingsOf = ({ customers = 120, now = Date.now, ...options }: ServeOptions) => ({ ...options, customers, now })

function listen(listener: Parameters<typeof createServer>[1], port: number, host?: string) {
  const server = createServer(listener)
  return new Promise<typeof server>((resolve, reject) => {
    server.once('error', reject)
    server.listen(port, host, () => resolve(server))
  })
}
