import type { IncomingMessage, ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { createAdaptorServer, getRequestListener } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response'
import { Hono } from 'hono'
import { createSandbox, demoLogin, LOST, memberLogin } from '../sandbox'

type Env = { Bindings: { incoming: IncomingMessage; outgoing: ServerResponse } }

/** The folder of the web build. */
export const WEB_APP = process.env.WEB_APP ?? 'dist/web'

type Options = Parameters<typeof createSandbox>[0]

export const LOGINS = `  Log in with phone number ${demoLogin.phone} and code ${demoLogin.code},
  or as a member with ${memberLogin.phone} and ${memberLogin.code}.
  Any other number starts a new account; its SMS code is printed here.
`

/** Prints the SMS codes that the sandbox "sends". */
export const tellCode = (phone: string, code: string) => console.log(`SMS to ${phone}: ${code}`)

/** Prints the URL in a QR order's code, so that it can be paid without scanning. */
export const tellQrOrder = (address: string) => console.log(`Open this to pay the QR order: ${address}`)

/** Serves the sandbox and the app host's files on one origin. */
function createSite(sandbox: ReturnType<typeof createSandbox>) {
  return new Hono<Env>().get('/host/*', serveStatic({ root: '.' })).all('*', async ({ req, env }) => {
    try {
      return await sandbox.fetch(req.raw)
    } catch (error) {
      // The sandbox is simulating an outage: drop the connection without a response. After a part of one, the browser
      // doesn't send the request again by itself, which would make it take effect twice.
      if ((error as Error).message === LOST) {
        env.outgoing.writeHead(200, { 'Content-Length': 1 }).flushHeaders()
        env.outgoing.socket?.end()
      } else env.outgoing.destroy()
      return RESPONSE_ALREADY_SENT
    }
  })
}

/** Serves the built app with a sandbox of its own. Port 0 takes a free one. */
export async function startServer(port = 0, options?: Options) {
  const sandbox = createSandbox(options)
  const site = new Hono<Env>().use(serveStatic({ root: WEB_APP })).route('/', createSite(sandbox))
  const server = createAdaptorServer(site)
  await new Promise<void>((done, fail) => server.once('error', fail).listen(port, '127.0.0.1', done))
  return {
    sandbox,
    origin: `http://localhost:${(server.address() as AddressInfo).port}`,
    stop: () => server.close(),
  }
}

type Middleware = (request: IncomingMessage, response: ServerResponse, next: (error?: unknown) => void) => void

/** Middleware that puts a sandbox in front of the bundler's dev server. Paths unknown to it fall through. */
export function withSandbox(bundler: Middleware): Middleware {
  const site = createSite(createSandbox({ onCode: tellCode, onQrOrder: tellQrOrder }))
  return (incoming, outgoing, next) => {
    const listener = getRequestListener(async (request, env) => {
      const response = await site.fetch(request, env as Env['Bindings'])
      if (response.status !== 404 || incoming.url?.startsWith('/api/')) return response
      bundler(incoming, outgoing, next)
      return RESPONSE_ALREADY_SENT
    })
    listener(incoming, outgoing)
  }
}
