import JsdomEnvironment from 'jest-environment-jsdom'

/** Node's own: they belong together, and jsdom has older ones or none. */
const FROM_NODE = [
  ...['fetch', 'Request', 'Response', 'Headers', 'FormData', 'Blob', 'AbortController', 'AbortSignal'],
  ...['URL', 'URLSearchParams', 'TextEncoder', 'TextDecoder', 'ArrayBuffer', 'Uint8Array', 'crypto'],
  ...['ReadableStream', 'WritableStream', 'TransformStream', 'structuredClone'],
] as const

/** The page of a browser, as the app sees it, with Node's own requests, streams and bytes. */
export default class Environment extends JsdomEnvironment {
  override async setup() {
    await super.setup()
    for (const name of FROM_NODE) {
      const value = globalThis[name as keyof typeof globalThis]
      Object.defineProperty(this.global, name, { value, writable: true, configurable: true })
    }
    this.global.ResizeObserver = class {
      observe() {}
      unobserve() {}
      disconnect() {}
    }
    this.global.HTMLMediaElement.prototype.play = async () => {}
    this.global.matchMedia = (media) => ({ media, matches: false, addEventListener() {} }) as unknown as MediaQueryList
  }
}
