import { delay } from 'es-toolkit/promise/delay'
import { useEffect, useRef, useState } from 'react'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { userApi } from '@/core/api'
import { hideSiblingLoading, showSiblingLoading } from '@/core/ports/loading'
import { ToastCustom } from '@/core/ports/toast'
import { messageOf } from '@/core/session/client'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { settings } from '@/core/settings'
import { selectUserInfo, setAvatarCacheUrl, setUserAvatar, store } from '@/core/store'
import { deviceInfoApp } from '@/platform/device'
import { os } from '@/platform/os'
import { requestCameraPermission, requestStoragePermission } from '@/platform/photoPermission'
import { type Photo, type PhotoSource, pickSquarePhoto } from '@/platform/photoPicker'
import { permissionFor } from './rules'
import { useUploadPage } from './useUploadPage'

const PHOTO_SIDE = 750
/** The picker opens once the sheet has slid away. */
const SHEET_EXIT = 500

async function isAllowed(source: PhotoSource) {
  const permission = permissionFor(source, os, deviceInfoApp._systemVersion())
  if (permission === undefined) return true
  if (permission === 'camera') return requestCameraPermission()
  return requestStoragePermission({
    title: '申请读写存储权限',
    message: 'Tavrin想要访问您的相机',
    buttonNegative: '不同意',
    buttonPositive: '同意',
  })
}

/** Saves an uploaded picture as the account's avatar. Resolves with the text for the toast. */
async function saveAvatar(photo: Photo, fname: string) {
  const session = currentSession()
  const url = `${settings.resourceOrigin}/app/${fname}`
  try {
    await userApi.changeAvatar({ url })
  } catch (failure) {
    const reason = messageOf(failure, '')
    return reason ? `更换失败,${reason}` : '更换失败'
  }
  if (isCurrent(session)) {
    store.dispatch(setAvatarCacheUrl(photo.uri))
    store.dispatch(setUserAvatar(url))
  }
  return '更换成功'
}

/** Picks, uploads and saves a new avatar photo. `uploadPage` must be rendered. */
export function usePhotoChange() {
  const { page, upload } = useUploadPage()
  const [isSheetShown, setIsSheetShown] = useState(false)
  const [, run] = useOneAtATime()
  const isOpen = useRef(false)
  const isUploading = useRef(false)

  useEffect(() => {
    isOpen.current = true
    return () => {
      isOpen.current = false
      if (isUploading.current) hideSiblingLoading()
    }
  }, [])

  const change = async (source: PhotoSource) => {
    const session = currentSession()
    const isWanted = () => isOpen.current && isCurrent(session)

    if (!(await isAllowed(source).catch(() => false))) return
    setIsSheetShown(false)
    await delay(SHEET_EXIT)
    if (!isWanted()) return
    const photo = await pickSquarePhoto(source, PHOTO_SIDE).catch(() => undefined)
    if (!photo || !isWanted()) return

    isUploading.current = true
    showSiblingLoading()
    const fname = await upload(photo.base64, `${selectUserInfo(store.getState()).user_id}-avatar-${Date.now()}.jpg`)
    const outcome = fname && isWanted() ? await saveAvatar(photo, fname) : '上传失败'
    isUploading.current = false
    if (isOpen.current) hideSiblingLoading()
    if (isWanted()) ToastCustom(outcome, 2000)
  }

  return { uploadPage: page, isSheetShown, setIsSheetShown, choose: (source: PhotoSource) => run(() => change(source)) }
}
