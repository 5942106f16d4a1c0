import { useEffect, useState } from 'react'
import { userApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { ToastCustom } from '@/core/ports/toast'
import { currentSession, isCurrent } from '@/core/session/secrets'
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
import { listOf } from '@/core/utils/safe'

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
  const [triedId, setTriedId] = useState(wornId)
  const request = useRequest(['avatarFrames'], loadFrames, { onFocus: true })

  const { data } = request
  useEffect(() => {
    if (!data) return
    if (data.list.some(({ f_id }) => f_id === data.wornId)) setTriedId(data.wornId)
    dispatch(setAvatarFrameId(data.wornId))
    dispatch(setAvatarFrameList(data.list))
  }, [dispatch, data])

  const wear = async ({ f_id, url }: AvatarFrame) => {
    const session = currentSession()
    const isSaved = await userApi.changeAvatarframe({ f_id }).then(
      () => true,
      () => false,
    )
    if (!isCurrent(session)) return
    if (isSaved) {
      dispatch(setUserAvatarFrame(url))
      dispatch(setAvatarFrameId(f_id))
    }
    ToastCustom(isSaved ? '保存成功' : '保存失败', 2000)
  }

  const tried = frames.find(({ f_id }) => f_id === triedId)
  return { request, frames, wornId, selected: tried ?? frames[0], preview: tried?.url ?? '', tryOn: setTriedId, wear }
}
