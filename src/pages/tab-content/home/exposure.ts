import { uniqBy } from 'es-toolkit/array'
import { useEffect, useState } from 'react'
import { sensorsTrack, sensorsTrackEnd, sensorsTrackStart } from '@/analytics/sensors'
import { whenIdle } from '@/core/navigation/whenIdle'
import { selectHomeRequested, setHomeModuleExposure, store, useAppSelector } from '@/core/store'
import { home, useHome } from './data'

type Stretch = { y: number; height: number }

/** Whether four fifths of a section lie in view. */
export function isSeen({ y, height }: Stretch, view: Stretch) {
  const above = Math.max(view.y - y, 0)
  const below = Math.max(y + height - view.y - view.height, 0)
  return height > 0 && (height - above - below) / height >= 0.8
}

export function createExposureTracker() {
  const view: Stretch = { y: 0, height: 0 }
  const places = new Map<number, Stretch>()
  let isComplete = false
  let stop = () => {}

  function tell() {
    const { modules } = home.read()
    const { homeRequested, homeModuleExposure: told } = store.getState().index
    if (!homeRequested || modules.length === 0) return
    if (!isComplete && places.size === modules.length) {
      isComplete = true
      sensorsTrackEnd('homepage_LOADTIME')
    }

    const isNew = ({ code }: { code: number }) => {
      const place = places.get(code)
      return !told[code] && place !== undefined && isSeen(place, view)
    }
    const news = uniqBy(modules, ({ code }) => code).filter(isNew)
    if (news.length === 0) return
    store.dispatch(setHomeModuleExposure({ ...told, ...Object.fromEntries(news.map(({ code }) => [code, 1])) }))
    for (const { name, weight, code } of news) {
      if (name) sensorsTrack('homepage_module_EXPOSURE', { module_name: name, weight, code })
    }
  }

  /** Only when nothing moves any more, so that no scroll is held up. */
  const look = () => {
    stop()
    stop = whenIdle(tell)
  }
  return {
    look,
    end: () => stop(),
    onScroll(y: number) {
      view.y = y
      look()
    },
    onResize(height: number) {
      view.height = height
      look()
    },
    onPlace(code: number, { y, height }: Stretch) {
      places.set(code, { y, height })
      look()
    },
  }
}

/** Follows what the child sees of the list. Analytics hears of each section once, until the app ends. */
export function useExposure() {
  const [sight] = useState(createExposureTracker)
  const modules = useHome('modules')
  const isThere = useAppSelector(selectHomeRequested)
  useEffect(() => {
    sensorsTrackStart('homepage_LOADTIME')
    return sight.end
  }, [sight])
  useEffect(sight.look, [sight, modules, isThere])
  return sight
}
