import { phone } from './phone'

/** A short sound of the app, loaded once. Each call of what this gives plays it from its start. */
export function soundOf(file: number) {
  // Here a sound is its address.
  const address = String(file)
  const player = new Audio(address)
  return () => {
    phone.sounds.push(address)
    player.currentTime = 0
    // A browser makes no noise before the first touch.
    player.play().catch(() => {})
  }
}
