// For tsconfig.phone.json alone: the globals that a phone has beyond those that React Native's types declare.

declare const process: { env: Record<string, string | undefined> }
declare const performance: { now(): number }
declare const crypto: { randomUUID(): string; getRandomValues(bytes: Uint8Array): Uint8Array }
declare function queueMicrotask(task: () => void): void
declare function atob(base64: string): string
declare function btoa(text: string): string
declare function requestIdleCallback(task: () => void, options?: { timeout: number }): number
declare function cancelIdleCallback(handle: number): void
declare class TextDecoder {
  decode(bytes: Uint8Array): string
}

/** The two ES2023 array methods that Hermes supports. */
interface ReadonlyArray<T> extends SearchFromEnd<T> {}
interface Array<T> extends SearchFromEnd<T> {}
interface SearchFromEnd<T> {
  findLast(isWanted: (item: T, index: number) => unknown): T | undefined
  findLastIndex(isWanted: (item: T, index: number) => unknown): number
}
