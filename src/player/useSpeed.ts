import { useEffect, useState } from 'react'
import { storage } from '@/core/storage'

type SpeedOption = { label: string; rate: number }

export const NORMAL_SPEED: SpeedOption = { label: '原速', rate: 1 }

/** The chosen entry of a speed menu. Its index is stored under `key`; one beyond the menu is ignored. */
export function useSpeed(key: string, options: readonly SpeedOption[]) {
  const [index, setIndex] = useState<number>()
  useEffect(() => {
    storage.load<number>({ key }).then(setIndex, () => {})
  }, [key])

  return {
    ...((index !== undefined && options[index]) || NORMAL_SPEED),
    options,
    choose(chosen: number) {
      setIndex(chosen)
      storage.save({ key, data: chosen, expires: null })
    },
  }
}

export type Speed = ReturnType<typeof useSpeed>
