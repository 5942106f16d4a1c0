import { phone } from './phone'

/** Loads a short sound once, and returns a function that plays it from the start. */
export function soundOf(file: number) {
  // In the web bundle, an imported sound is its URL.
  const address = String(file)
  const player = new Audio(address)
  return () => {
    phone.sounds.push(address)
    player.currentTime = 0
    // Browsers block playback before the first user gesture.
    player.play().catch(() => {})
  }
}
