import { getRequestListener, type HttpBindings } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response'
import { type Context, Hono } from 'hono'
import { bodyLimit } from 'hono/body-limit'
import { compress } from 'hono/compress'
import { HTTPException } from 'hono/http-exception'
import { accountOperations, visitorOperations } from './account'
import { boardOperations } from './board'
import { contactOperations } from './contact'
import { contractOperations } from './contract'
import { customerOperations } from './customer'
import { Faults } from './faults'
import { type Fields, readForm } from './form'
import { invoiceOperations } from './invoice'
import { answerMap, drawTile } from './map'
import { officeOperations } from './office'
import type { Operations, Visit } from './operation'
import { pageAt } from './pages'
import { drawPicture } from './pictures'
import { productOperations } from './product'
import { Refusal } from './refusal'
import { salesOperations } from './sales'
import { settingsOperations } from './settings'
import { isSigned } from './signature'
import { type CompanyOptions, createCompany } from './store'

export interface DemoRequest {
  /** What follows `/api/` or `/version/`. */
  readonly path: string
  readonly fields: Fields
  /** The form as it came, to check its very bytes; empty for an upload. */
  readonly body: string
  readonly file?: File
  readonly headers: Record<string, string>
}

export interface AppVersion {
  readonly versionName: string
  readonly content: string
  readonly isForce?: number
  readonly apkUrl?: string
  readonly appStoreUrl?: string
}

/** No other site shows the app in a frame, and no script runs but the app's own. */
const securityHeaders = {
  'Content-Security-Policy': "script-src 'self'; object-src 'none'; base-uri 'none'; frame-ancestors 'self'",
  'X-Content-Type-Options': 'nosniff',
  'Referrer-Policy': 'strict-origin',
}
/** Files may come from users: what they hold does not run under the app's address. */
const fileHeaders = { ...securityHeaders, 'Content-Security-Policy': 'sandbox' }
/** A picture of 20 MB with the form around it. */
const maxUpload = 21 * 1024 * 1024

const unsigned = ['forget/password', 'sendSms', 'productSpecs', 'upload/avatars/picture']
const operations: Operations = {
  ...accountOperations,
  ...settingsOperations,
  ...customerOperations,
  ...contactOperations,
  ...contractOperations,
  ...invoiceOperations,
  ...salesOperations,
  ...productOperations,
  ...officeOperations,
  ...boardOperations,
}

/** The server without its port: what it answers, and the handles by which a test steers it. */
export function createDemo(options: CompanyOptions & { appDir?: string; onRequest?: (request: DemoRequest) => void }) {
  const faults = new Faults()
  /** The sign-ins that hold, from the token to the name of the user. */
  const signIns = new Map<string, string>()
  /** What changes have been answered, by all that was sent: browsers send a request again when its connection breaks. */
  const answered = new Map<string, Promise<unknown>>()
  let company = createCompany(options)
  let newVersion: AppVersion | undefined

  /** A repetition has the same token and fields, down to the millisecond of sending. It gets the first one's answer. */
  async function runOnce(request: DemoRequest, run: () => Promise<unknown>): Promise<unknown> {
    const { path, body, headers } = request
    const key = `${headers.authorization} ${path} ${body}`
    const earlier = body && answered.get(key)
    if (earlier && isChange(await earlier.catch(() => undefined))) return earlier
    if (answered.size > 1000) answered.clear()
    const answer = run()
    answered.set(key, answer)
    return answer
  }

  async function answer(context: Context<{ Bindings: HttpBindings }>, run: (request: DemoRequest) => unknown) {
    const request = await readRequest(context).catch((cause) => {
      throw new HTTPException(400, { message: 'The request cannot be read', cause })
    })
    options.onRequest?.(request)
    const fault = await faults.meet(request.path)
    if (fault === 'break off') {
      context.env.outgoing.destroy()
      return RESPONSE_ALREADY_SENT
    }
    if (fault?.isDone) await run(request)
    context.header('Cache-Control', 'no-store')
    if (fault) return context.body(fault.body, fault.status as 200, { 'Content-Type': 'application/json' })
    try {
      const result = await run(request)
      return result === undefined ? context.json({ code: 401, message: '登录已过期' }, 401) : context.json(result)
    } catch (error) {
      if (error instanceof Refusal) return context.json({ status: 'error', message: error.message })
      console.error(`${request.path} failed:`, error)
      return context.json({ status: 'error', message: '服务器出错了' }, 500)
    }
  }

  function runOperation(request: DemoRequest, origin: string) {
    const { path, fields, file, headers } = request
    if (!unsigned.includes(path) && !isSigned(fields)) throw new Refusal('请求签名无效')

    const visit: Visit = {
      company,
      fields,
      file,
      id: path.slice(path.lastIndexOf('/') + 1),
      link: (address) => origin + address,
      signIn: (user) => {
        const token = crypto.randomUUID()
        signIns.set(token, user.name)
        return { token_type: 'Bearer', access_token: token }
      },
    }
    if (Object.hasOwn(visitorOperations, path)) return visitorOperations[path](visit)

    const token = headers.authorization?.replace('Bearer ', '') ?? ''
    const user = company.users.find(({ name }) => name === signIns.get(token))
    if (!user) return undefined
    const name = Object.hasOwn(operations, path) ? path : path.slice(0, path.lastIndexOf('/') + 1)
    if (!Object.hasOwn(operations, name)) throw new Refusal('服务器没有这个功能')
    return operations[name]({ ...visit, user, signOut: () => signIns.delete(token) })
  }

  const app = new Hono<{ Bindings: HttpBindings }>()
  app.use(compress())
  app.use(async (context, next) => {
    await next()
    const headers = context.req.path.startsWith('/files/') ? fileHeaders : securityHeaders
    for (const [name, value] of Object.entries(headers)) context.res.headers.set(name, value)
  })
  app.use(async (context, next) => {
    const { url, method, headers, body } = context.req.raw
    // Some proxies pass a form on in pieces, without its length. The limit then needs a true Request.
    const isInPieces = body && (!headers.has('content-length') || headers.has('transfer-encoding'))
    if (isInPieces) context.req.raw = new Request(url, { method, headers, body, duplex: 'half' } as RequestInit)
    await next()
  })
  app.use(bodyLimit({ maxSize: maxUpload }))
  app.post('/api/*', (context) =>
    answer(context, (request) => runOnce(request, async () => runOperation(request, originOf(context)))),
  )
  app.post('/version/*', (context) =>
    answer(context, () => ({ status: 'success', message: '', ...(newVersion && { data: newVersion }) })),
  )
  app.get('/map/v3/*', (context) => answer(context, ({ path, fields }) => answerMap(company, path, fields)))
  app.get('/map/tiles/:z/:x/:y', (context) => {
    const [z, x, y] = ['z', 'x', 'y'].map((name) => Number.parseInt(context.req.param(name)!, 10))
    return context.body(drawTile(z, x, y), 200, { 'Content-Type': 'image/svg+xml' })
  })
  app.get('/files/upload/:name', (context) => {
    const upload = company.uploads.get(context.req.path)
    if (!upload) return context.notFound()
    return context.body(upload.content, 200, { 'Content-Type': upload.type })
  })
  app.get('/files/:kind/:file', (context) => {
    const picture = drawPicture(company, context.req.param('kind'), Number.parseInt(context.req.param('file'), 10))
    return picture ? context.body(picture, 200, { 'Content-Type': 'image/svg+xml' }) : context.notFound()
  })
  app.get('*', (context, next) => {
    const page = pageAt(company, context.req.path)
    return page ? context.html(page) : next()
  })
  if (options.appDir) {
    app.use(async (context, next) => {
      await next()
      // File names under assets/ change with their content; everything else must be asked for anew.
      const isLasting = context.req.path.startsWith('/assets/') && context.res.ok
      context.res.headers.set('Cache-Control', isLasting ? 'public, max-age=31536000, immutable' : 'no-cache')
    })
    app.get('*', serveStatic({ root: options.appDir }))
  }

  return {
    listener: getRequestListener(app.fetch, { overrideGlobalObjects: false }),
    reset() {
      company = createCompany(options)
      answered.clear()
      newVersion = undefined
      faults.calm()
    },
    expireTokens: () => signIns.clear(),
    offerVersion: (version: AppVersion) => {
      newVersion = version
    },
    behave: faults.behave.bind(faults),
    hold: faults.hold.bind(faults),
    calm: faults.calm.bind(faults),
  }
}

/** Only changes are answered by how they went, or with a new sign-in; what was read may be another thing by now. */
const isChange = (answer: unknown) =>
  typeof answer === 'object' && answer !== null && ('message' in answer || 'access_token' in answer)

async function readRequest({ req }: Context): Promise<DemoRequest> {
  const path = decodeURIComponent(req.path.replace(/^\/\w+\//, ''))
  const headers = req.header()
  if (!headers['content-type']?.startsWith('multipart/')) {
    const body = req.method === 'GET' ? new URL(req.url).search.slice(1) : await req.text()
    return { path, headers, body, fields: readForm(new URLSearchParams(body)) }
  }
  const parts = [...(await req.formData())]
  const texts = parts.filter((part): part is [string, string] => typeof part[1] === 'string')
  const file = parts.map(([, value]) => value).find((value) => value instanceof File)
  return { path, headers, body: '', fields: readForm(texts), file }
}

/** The address under which the browser knows this server, also behind a proxy that adds HTTPS. */
function originOf({ req }: Context) {
  const { protocol, host } = new URL(req.url)
  return `${req.header('x-forwarded-proto') ?? protocol.slice(0, -1)}://${host}`
}
