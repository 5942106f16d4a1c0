import type { Sandbox } from '../../sandbox'

/** Routes every axios request to the sandbox. Call it before the app's modules load. */
export function connectSandbox(sandbox: Sandbox) {
  const { default: axios }: typeof import('axios') = require('axios')
  const toSandbox = (input: RequestInfo | URL, init?: RequestInit) => {
    const request = new Request(input, init)
    const givenUp = new Promise<never>((_, fail) => {
      request.signal.addEventListener('abort', () => fail(request.signal.reason))
    })
    return Promise.race([sandbox.fetch(request), givenUp])
  }
  const env = { ...axios.defaults.env, fetch: toSandbox, Request, Response }
  Object.assign(axios.defaults, { adapter: 'fetch', env })
}
