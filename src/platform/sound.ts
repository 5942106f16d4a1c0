import { createAudioPlayer } from 'expo-audio'

/** A short sound of the app, loaded once. Each call of what this gives plays it from its start. */
export function soundOf(file: number) {
  const player = createAudioPlayer(file)
  return async () => {
    try {
      // An iPhone's player that is still at its end begins nothing.
      if (player.currentTime > 0) await player.seekTo(0)
      player.play()
    } catch {
      // A phone call keeps the sound to itself.
    }
  }
}
