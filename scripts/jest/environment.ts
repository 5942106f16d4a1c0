import JsdomEnvironment from 'jest-environment-jsdom'

/** Globals taken from Node as a set: they must match each other, and jsdom has older versions or none. */
const FROM_NODE = [
  ...['fetch', 'Request', 'Response', 'Headers', 'FormData', 'Blob', 'AbortController', 'AbortSignal'],
  ...['URL', 'URLSearchParams', 'TextEncoder', 'TextDecoder', 'ArrayBuffer', 'Uint8Array', 'crypto'],
  ...['ReadableStream', 'WritableStream', 'TransformStream', 'structuredClone'],
] as const

/** jsdom, with Node's fetch, streams and byte arrays, and stubs for the browser APIs that it lacks. */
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
    // Expo's hot-reload client would connect to a dev server on the tests' port, and crash it.
    this.global.WebSocket = class {} as unknown as typeof WebSocket
    this.global.matchMedia = (media) => ({ media, matches: false, addEventListener() {} }) as unknown as MediaQueryList
  }
}
