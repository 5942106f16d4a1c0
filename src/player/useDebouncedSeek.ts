import { debounce } from 'es-toolkit/function/debounce'
import { useEffect, useState } from 'react'
import type { Playhead } from './playhead'

/** For a seek bar that reports every move: the first seek acts at once, the last one 200 ms after the finger rests. */
export function useDebouncedSeek(playhead: Playhead) {
  const [seek] = useState(() => debounce(playhead.seek, 200, { edges: ['leading', 'trailing'] }))
  useEffect(() => seek.cancel, [seek])
  return seek
}
