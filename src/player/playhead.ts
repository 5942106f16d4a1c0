import { useSyncExternalStore } from 'react'
import { newSignal } from '@/core/utils/newSignal'

/** A video's position in seconds. It lives outside React's state, so that progress re-renders only what shows it. */
export function createPlayhead() {
  let position = 0
  let moveVideo: ((seconds: number) => void) | undefined
  const changes = newSignal()
  const set = (seconds: number) => {
    position = seconds
    changes.tell()
  }
  return {
    get: () => position,
    /** Changes the position that is shown, without moving the video. */
    set,
    /** Moves the video, and the position at once. */
    seek(seconds: number) {
      moveVideo?.(seconds)
      set(seconds)
    },
    subscribe: changes.listen,
    connect(move: (seconds: number) => void) {
      moveVideo = move
      return () => {
        moveVideo = undefined
      }
    },
  }
}

export type Playhead = ReturnType<typeof createPlayhead>

export const usePosition = (playhead: Playhead) => useSyncExternalStore(playhead.subscribe, playhead.get)
