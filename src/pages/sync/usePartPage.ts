import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { type SyncId, syncLearnApi } from '@/core/api'
import { useFirstOfVisit } from '@/core/api/useFirstOfVisit'
import { useRequest } from '@/core/api/useRequest'
import { useBack } from '@/core/navigation'
import { loadOr, storage } from '@/core/storage'
import { numberOf } from '@/core/utils/safe'
import { useOnBlur } from '@/player/useOnBlur'
import { partContentOf } from './partContent'
import type { SyncPlayerHandle } from './player/SyncVideoPlayer'

const NOT_REMEMBERED = -1

/** The index of the video that was selected when this part was left, if it is the last part left on either page. */
async function rememberedVideo(partId: SyncId) {
  if ((await loadOr<SyncId | undefined>('videoLastId', undefined)) !== partId) return NOT_REMEMBERED
  return numberOf(await loadOr('videoCurrentIdx', NOT_REMEMBERED), NOT_REMEMBERED)
}

async function loadPart(fields: { part_id?: SyncId; app_version?: string }) {
  const { data } = await syncLearnApi.getSyncLearnPartInfo(fields)
  return data && { part: partContentOf(data), remembered: await rememberedVideo(data.part_id) }
}

type Options = {
  part_id?: SyncId
  app_version?: string
  onLoaded: () => void
}

/**
 * What both part pages do: load the part on each focus, and remember the selected video so that the player resumes it.
 */
export function usePartPage({ part_id, app_version, onLoaded }: Options) {
  const isFocused = useIsFocused()
  const back = useBack()
  const player = useRef<SyncPlayerHandle>(null)
  const [isPlaying, setIsPlaying] = useState(false)

  const fields = { part_id, app_version }
  const request = useRequest([syncLearnApi.getSyncLearnPartInfo, fields], () => loadPart(fields), { onFocus: true })
  const loaded = request.data
  const part = loaded?.part

  const visit = useFirstOfVisit(loaded)
  const [choice, setChoice] = useState({ visit, selected: 0, remembered: NOT_REMEMBERED })
  if (visit && visit !== choice.visit) {
    const { remembered } = visit
    setChoice({ visit, remembered, selected: visit.part.videos[remembered] ? remembered : 0 })
  }
  const { selected, remembered } = choice

  const announce = useEffectEvent(() => onLoaded())
  useEffect(() => {
    if (loaded) announce()
  }, [loaded])

  // A unit test that was taken as the next level is no part: the page closes on the way back from it.
  const isNoPart = !loaded && !request.isFetching && !request.hasFailed
  const close = useEffectEvent(back)
  useEffect(() => {
    if (isNoPart) close()
  }, [isNoPart])

  const remember = () => {
    if (!part) return
    storage.save({ key: 'videoCurrentIdx', data: selected, expires: null })
    storage.save({ key: 'videoLastId', data: part.part_id, expires: null })
    // The player then resumes as soon as the page is back, without waiting for the reload.
    setChoice((last) => ({ ...last, remembered: selected }))
  }
  useOnBlur(remember)
  const rememberIfCovered = useEffectEvent(() => !isFocused && remember())
  useEffect(() => {
    rememberIfCovered()
  }, [selected, part?.part_id])

  const type: 'syncLearn' | '' = selected === remembered ? 'syncLearn' : ''
  return {
    request,
    part,
    selected,
    select: (index: number) => setChoice((last) => ({ ...last, selected: index })),
    isPlaying,
    pause: () => player.current?.setPlaying(false),
    playerProps: { type, onRef: player, setIsPlaying },
  }
}
