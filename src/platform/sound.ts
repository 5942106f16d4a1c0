import { createAudioPlayer } from 'expo-audio'

/** A short sound of the app, loaded once. Each call of what this gives plays it from its start. */
export function soundOf(file: number) {
  const player = createAudioPlayer(file)
  return () => {
    if (player.currentTime > 0) player.seekTo(0).catch(() => {})
    player.play()
  }
}
