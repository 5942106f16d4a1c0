import { useState } from 'react'
import { createPlayhead } from './playhead'

const withoutSignature = (address: string) => address.replace(/\?sign=\w+&t=\d+$/, '')

const loading = (uri: string, attempt: number) => ({
  uri,
  attempt,
  duration: 0,
  isBuffering: false,
  hasFailed: uri === '',
})

/** The load state and position of the video that a `VideoSurface` plays. The same video, signed anew, doesn't reload. */
export function useVideo(address: string) {
  const [playhead] = useState(createPlayhead)
  const [state, setState] = useState(() => loading(address, 0))
  if (withoutSignature(address) !== withoutSignature(state.uri)) setState(loading(address, 0))

  const isMissing = state.duration === 0 || state.hasFailed
  return {
    ...state,
    playhead,
    /** Not loaded yet, or failed: the way back must stay in sight. */
    isMissing,
    /** Missing or stalled. */
    isLoading: isMissing || state.isBuffering,
    retry: () => setState(loading(address, state.attempt + 1)),
    update: (change: Partial<typeof state>) => setState((before) => ({ ...before, ...change })),
  }
}

export type VideoState = ReturnType<typeof useVideo>
