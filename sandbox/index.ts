import { type Context, Hono } from 'hono'
import { cors } from 'hono/cors'
import { accountFamily } from './account'
import { families } from './families'
import { type Call, Refusal, refuse } from './family'
import { keyPair, signatureOf } from './keys'
import { pageAt } from './pages'
import { createPeople } from './people'
import { resource } from './resources'
import { serveVideo } from './videoHost'

export { demoLogin, memberLogin, otherFamily } from './people'

const AWAY = 'Sandbox-Away'
/** The message of `fetch`'s rejection when the request took effect, but its response was lost. */
export const LOST = 'response lost'
const CLOCK_TOLERANCE = 10_000

/** Paths that need no signature. */
const OPEN = [
  'activities/double_discount',
  'activities/penny',
  'ai/knowledge_info',
  'ai/semester/zsd/videos',
  'ai/semester_knowledge_progress',
  'home/banners',
  'home/sec_function',
  'home/videos/views',
  'medal/specified_medal_rank',
  'unit/all_unit_info',
  'unit/publisher',
  'unit/term',
  'vip/ios/verify',
]

/** Overrides the responses of paths starting with `path`, `times` times (always, if omitted). */
type Bend = {
  path?: string
  /** Only requests of this method, where several endpoints share the path. */
  method?: string
  times?: number
  /** Respond with this error. */
  status?: number
  code?: number
  msg?: string
  /** Respond with this body. */
  body?: unknown
  /** Answer with this page, as a gateway or a captive portal does; under `status`, if given. */
  html?: string
  /** Response delay in ms. */
  delay?: number
  /** Simulate a network failure. */
  away?: boolean
  /** Do what is asked, but lose the response. */
  lost?: boolean
}

type Options = {
  /** Called with each SMS code that the sandbox "sends". */
  onCode?: (phone: string, code: string) => void
  /** Hears the address in each QR order's code. Opening it pays the order. */
  onQrOrder?: (address: string) => void
  now?: () => number
}

/** The servers that the app talks to, small and local. */
export function createSandbox({ onCode, onQrOrder, now: deviceTime = Date.now }: Options = {}) {
  let keys = keyPair()
  let people = createPeople(keys)
  let ahead = 0
  let bends: Bend[] = []
  /** Every API request since the last reset, for tests that count them. */
  let asked: string[] = []
  let lastQrOrder = ''
  const noteQrOrder = (address: string) => {
    lastQrOrder = address
    onQrOrder?.(address)
  }
  const now = () => deviceTime() + ahead

  /** Controls for tests and developers; also exposed as POST /sandbox/NAME. */
  const control = {
    bend: (bend: Bend) => {
      bends.push(bend)
    },
    unbend: () => {
      bends = []
    },
    /** Sets the server clock `ms` ahead of the device's. */
    setAhead: (ms: number) => {
      ahead = ms
    },
    expireTokens: () => people.expireTokens(),
    /** The code that this phone number was sent last. */
    codeFor: (phone: string) => people.codeFor(phone),
    /** The address in the newest QR order's code. */
    lastQrOrder: () => lastQrOrder,
    /** A new key pair, as after a change of servers; accounts and tokens are lost too. */
    restart: () => {
      keys = keyPair()
      people = createPeople(keys)
    },
    reset: () => {
      people = createPeople(keys)
      ahead = 0
      bends = []
      asked = []
    },
    requests: () => asked,
  }

  /** Returns the first matching override and decrements its `times`. */
  function takeBend(method: string, path: string, isUntimely: boolean) {
    const bend = bends.find(
      (one) =>
        path.startsWith(one.path ?? '') &&
        method === (one.method ?? method) &&
        // Refused for its time, it does nothing, and the app sends it again: that one's response is to be lost.
        !(one.lost && isUntimely),
    )
    if (bend?.times !== undefined && --bend.times <= 0) bends = bends.filter((one) => one !== bend)
    return bend
  }

  type Asked = {
    method: string
    path: string
    headers: Headers
    query: Record<string, string>
    body: Call['body']
    isUntimely: boolean
  }

  /** Checks timestamp, token and signature (made with the login's client key), and returns the token's holder. */
  function holderOf({ method, path, headers, query, body, isUntimely }: Asked) {
    const timestamp = headers.get('Z-R-Timestamp') ?? ''
    const expire = headers.get('Z-R-Expire') ?? ''
    if (isUntimely) {
      // The app sends it again with the right time: a test that counts requests counts that one.
      const refused = asked.lastIndexOf(`${method} ${path}`)
      asked = asked.filter((_, index) => index !== refused)
      refuse(400, 400003, '请求的时间戳和服务器相差太大')
    }
    const holder = people.tokens.get(headers.get('Z-R-Token') ?? '') ?? refuse(401, 401003, '登录已失效')
    const signature = signatureOf(query, body, timestamp, expire, holder.clientKey)
    if (signature !== headers.get('Z-R-Signature')) refuse(401, 401005, '签名错误')
    return holder
  }

  /** Authenticates a hosted page by the token from its URL. Without a token the request is anonymous. */
  function readerOf(token: string, time: number) {
    if (!token) return undefined
    const holder = people.tokens.get(token)
    return holder && holder.until > time ? holder.account : refuse(401, 401001, '登录已过期')
  }

  function answerOf(request: Asked, origin: string): unknown {
    const { method, path, headers, query, body } = request
    const time = now()
    const token = headers.get('Z-R-Token') ?? ''
    switch (`${method} ${path}`) {
      case 'GET auth/server_timestamp':
        return { server_timestamp: time }
      case 'GET auth/public_key':
        return { rsa_public_key: people.publicKey }
      case 'POST auth/sms_verification_code': {
        const { phone, code } = people.sendCode(body, time)
        onCode?.(phone, code)
        return {}
      }
      case 'POST auth/login/sms':
        return people.smsLogin(body, time)
      case 'POST auth/login/wechat/oauth2':
        return people.weChatLogin(body, time)
      case 'POST auth/login/aliyun/get_mobile':
        return people.carrierLogin(body, time)
      case 'POST auth/login/dev':
        return people.deviceLogin(body, time)
      case 'POST auth/login/temporary':
        return people.visitorLogin(body, time)
      case 'PUT auth/login_20210811':
        holderOf(request)
        return people.refresh(token, body, time)
    }
    const answer = [accountFamily, ...families]
      .map((family) => family[`${method} ${path}` as keyof typeof family])
      .find(Boolean)
    if (!answer) refuse(404, 404001, `没有这个接口：${method} ${path}`)
    if (path.startsWith('/ask/')) return answer({ account: readerOf(token, time), query, body, now: time, origin })
    if (path.startsWith('/') || (OPEN.includes(path) && !headers.has('Z-R-Signature'))) {
      return answer({ query, body, now: time, origin })
    }
    const { account, clientKey, until } = holderOf(request)
    if (until <= time) refuse(401, 401001, '登录已过期')
    if (path === 'auth/logout') people.tokens.delete(token)
    return answer({ account, query, body, now: time, origin, people, clientKey, onQrOrder: noteQrOrder })
  }

  async function api(path: string, { req }: { req: { raw: Request; query: () => Record<string, string> } }) {
    const { raw } = req
    asked.push(`${raw.method} ${path}`)
    // Before the delay, because a slow server also carries out what the app has given up waiting for.
    const arrivedAt = now()
    const isUntimely = !(Math.abs(arrivedAt - Number(raw.headers.get('Z-R-Timestamp') ?? arrivedAt)) <= CLOCK_TOLERANCE)
    const bend = takeBend(raw.method, path, isUntimely)
    const text = await raw.text()
    if (bend?.delay) await new Promise((done) => setTimeout(done, bend.delay))
    if (bend?.away) return new Response(null, { headers: { [AWAY]: 'fetch failed' } })
    if (bend?.html) return new Response(bend.html, { status: bend.status, headers: { 'Content-Type': 'text/html' } })
    try {
      if (bend?.status) refuse(bend.status, bend.code ?? bend.status, bend.msg ?? '沙盒里的错误')
      if (bend && 'body' in bend) return Response.json(bend.body)
      const request = {
        method: raw.method,
        path,
        headers: raw.headers,
        query: req.query(),
        body: text ? JSON.parse(text) : {},
        isUntimely,
      }
      const answer = answerOf(request, new URL(raw.url).origin) ?? {}
      return bend?.lost ? new Response(null, { headers: { [AWAY]: LOST } }) : Response.json(answer)
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      return Response.json({ detail: { code: error.code, msg: error.msg } }, { status: error.status })
    }
  }

  const app = new Hono()
  // Phones and foreign pages make cross-origin requests.
  app.use('/api/*', cors())
  app.all('/api/v3/*', (context) => api(context.req.path.slice('/api/v3/'.length), context))
  app.all('/api/common/*', (context) => api(context.req.path, context))
  app.post('/ask/*', (context) => api(context.req.path, context))
  app.on('GET', ['/gameNew/*', '/gameNextNew'], (context) => api(context.req.path, context))

  app.post('/sandbox/:action', async (context) => {
    const action = control[context.req.param('action') as keyof typeof control] as (argument?: unknown) => unknown
    if (!action) return context.notFound()
    const text = await context.req.text()
    return context.json(action(text ? JSON.parse(text) : undefined) ?? {})
  })

  const file = (context: Context, path: string) => {
    const found = resource(path)
    return found ? context.body(found.body, 200, { 'Content-Type': found.type }) : context.notFound()
  }
  app.get('/app/video/*', (context) => serveVideo(context.req.raw))
  app.get('/app/*', (context) => file(context, context.req.path))
  app.get('/declaration/*', (context) => file(context, context.req.path))
  /** The app store's web page, for phones without the store app. */
  app.get('/o/simple.jsp', (context) => file(context, '/store.html'))

  app.get('*', (context) => {
    const page = pageAt(decodeURIComponent(context.req.path))
    return page ? context.html(page) : context.notFound()
  })

  return {
    ...control,
    /** Rejects like a network failure when an `away` or `lost` override matches. */
    async fetch(request: Request) {
      const response = await app.fetch(request)
      const failure = response.headers.get(AWAY)
      if (failure) throw new TypeError(failure)
      return response
    },
  }
}

export type Sandbox = ReturnType<typeof createSandbox>
