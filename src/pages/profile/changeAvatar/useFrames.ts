/*
 * Loads the avatar frames into the store and keeps track of the one being tried on. The store
 * holds the list and the worn id, and local state holds only the tapped id. What the page shows is
 * worked out from these on each render.
 */
import { useEffect, useState } from 'react'
import { toastRefusal, useAction } from '@/core/actions/useAction'
import { userApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { ToastCustom } from '@/core/ports/toast'
import {
  type AvatarFrame,
  selectAvatarFrameId,
  selectAvatarFrameList,
  setAvatarFrameId,
  setAvatarFrameList,
  setUserAvatarFrame,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { listOf, textOf } from '@/core/utils/safe'

/**
 * A response without a list is thrown as an error, so the effect below can't replace the stored
 * frames with an empty list. An absent f_id becomes -1, meaning that no frame is worn.
 */
async function loadFrames() {
  const { f_id, frame_limit_info } = await userApi.getAvatarInfo()
  if (!Array.isArray(frame_limit_info)) throw new Error('the response has no list of frames')
  return { wornId: f_id ?? -1, list: listOf(frame_limit_info) }
}

/** The avatar frames, reloaded on each focus, and the one that the user is trying on. */
export function useFrames() {
  const dispatch = useAppDispatch()
  const frames = useAppSelector(selectAvatarFrameList)
  const wornId = useAppSelector(selectAvatarFrameId)
  /** The frame that the user has tapped, until it is saved. */
  const [triedId, setTriedId] = useState<AvatarFrame['f_id']>()
  const request = useRequest([userApi.getAvatarInfo], loadFrames, { onFocus: true })

  const { data } = request
  // Until data arrives the stored frames are left as they are.
  useEffect(() => {
    if (!data) return
    dispatch(setAvatarFrameId(data.wornId))
    dispatch(setAvatarFrameList(data.list))
  }, [dispatch, data])

  const { run: wear, isBusy } = useAction(({ f_id }: AvatarFrame) => userApi.changeAvatarframe({ f_id }), {
    reload: [() => void request.reload()],
    choice: triedId,
    // The store gets the new frame from the saved item itself, without waiting for the reload.
    onGranted: (_, { f_id, url }) => {
      dispatch(setUserAvatarFrame(url))
      dispatch(setAvatarFrameId(f_id))
    },
    // With triedId cleared, the selection falls back to the worn frame.
    onDone: () => {
      setTriedId(undefined)
      ToastCustom('保存成功', 2000)
    },
    // The message names the frame, and triedId is left alone.
    onLate: (_, { f_name }) => ToastCustom(`${textOf(f_name)}保存成功`, 2000),
    onRefused: (failure) => toastRefusal(failure, '保存失败'),
  })

  const byId = (id: AvatarFrame['f_id'] | -1 | undefined) => frames.find(({ f_id }) => f_id === id)
  // The tapped frame wins over the worn one. With nothing tapped and wornId -1, shown is
  // undefined: the card then describes the first frame, but preview is empty and no frame is
  // drawn.
  const shown = byId(triedId) ?? byId(wornId)
  return {
    request,
    frames,
    wornId,
    selected: shown ?? frames[0],
    preview: shown?.url ?? '',
    tryOn: setTriedId,
    wear,
    isBusy,
  }
}
