import { createAudioPlayer } from 'expo-audio'

/** Loads a short sound once, and returns a function that plays it from the start. */
export function soundOf(file: number) {
  const player = createAudioPlayer(file)
  return async () => {
    try {
      // On iOS, `play` does nothing while the player is at the end.
      if (player.currentTime > 0) await player.seekTo(0)
      player.play()
    } catch {
      // Playback fails during a phone call.
    }
  }
}
