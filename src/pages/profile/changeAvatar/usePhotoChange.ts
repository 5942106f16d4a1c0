/*
 * Takes a new avatar photo from the choice of source to the saved account. The steps run in a
 * fixed order: permission, closing the sheet, picking, uploading through the hidden page, and
 * saving the address. Uploading and saving are two separate actions, and the first starts the
 * second with the stored file's name. One loading indicator covers both.
 */
import { delay } from 'es-toolkit/promise/delay'
import { useEffect, useState } from 'react'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useAction } from '@/core/actions/useAction'
import { userApi } from '@/core/api'
import { useIsOnTop } from '@/core/navigation'
import { hideSiblingLoading, showSiblingLoading } from '@/core/ports/loading'
import { ToastCustom } from '@/core/ports/toast'
import { messageOf } from '@/core/session/client'
import { settings } from '@/core/settings'
import { selectUserInfo, setAvatarCacheUrl, setUserAvatar, useAppDispatch, useAppSelector } from '@/core/store'
import { refreshAccount } from '@/core/user/userLoader'
import { deviceInfoApp } from '@/platform/device'
import { os } from '@/platform/os'
import { requestCameraPermission, requestStoragePermission } from '@/platform/photoPermission'
import { type Photo, type PhotoSource, pickSquarePhoto } from '@/platform/photoPicker'
import { permissionFor } from './rules'
import { useUploadPage } from './useUploadPage'

const PHOTO_SIDE = 750
/** The picker opens once the sheet has slid away. */
const SHEET_EXIT = 500

/**
 * Returns true at once when permissionFor finds nothing to ask for, as for the album on iOS.
 * Otherwise the answer comes from the system request.
 */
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

/** Picks, uploads and saves a new avatar photo. `uploadPage` must be rendered. */
export function usePhotoChange() {
  const { page, upload } = useUploadPage()
  const dispatch = useAppDispatch()
  const { user_id } = useAppSelector(selectUserInfo)
  const isOnTop = useIsOnTop()
  const [isSheetShown, setIsSheetShown] = useState(false)
  const [, run] = useOneAtATime()

  // The request doesn't use the photo. It is a parameter so that run can carry it along to
  // onGranted, which needs its local uri.
  const requestSave = (url: string, _photo: Photo) => {
    // Until the response comes, nobody knows whether the last picked photo is still the account's.
    dispatch(setAvatarCacheUrl(''))
    return userApi.changeAvatar({ url })
  }
  const saving = useAction(requestSave, {
    reload: [refreshAccount],
    // The cached address is the picked file on the device, while the user's avatar is the uploaded
    // address.
    onGranted: (_, url, photo) => {
      dispatch(setAvatarCacheUrl(photo.uri))
      dispatch(setUserAvatar(url))
    },
    onDone: () => ToastCustom('更换成功', 2000),
    onRefused: (failure) => {
      const reason = messageOf(failure, '')
      ToastCustom(reason ? `更换失败,${reason}` : '更换失败', 2000)
    },
  })
  // upload reports a failure as undefined rather than by throwing. The throw turns that into a
  // refusal, so that no address is saved for a missing file.
  const uploading = useAction(
    async ({ base64 }: Photo) => {
      // The user id and the time in milliseconds give successive uploads different names.
      const fname = await upload(base64, `${user_id}-avatar-${Date.now()}.jpg`)
      if (!fname) throw new Error('The picture was not uploaded')
      return fname
    },
    {
      onGranted: (fname, photo) => saving.run(`${settings.resourceOrigin}/app/${fname}`, photo),
      onRefused: () => ToastCustom('上传失败', 2000),
    },
  )

  const isBusy = uploading.isBusy || saving.isBusy
  // The cleanup runs when the work ends and also when the screen unmounts, so the indicator
  // doesn't outlive the hook.
  useEffect(() => {
    if (!isBusy) return
    showSiblingLoading()
    return () => hideSiblingLoading()
  }, [isBusy])

  // A refused or failed permission request returns early and leaves the sheet open for another
  // choice. The user may leave the page during the delay or in the picker, so isOnTop is asked
  // after each. A picker error is treated like picking nothing.
  const pick = async (source: PhotoSource) => {
    if (!(await isAllowed(source).catch(() => false))) return
    setIsSheetShown(false)
    await delay(SHEET_EXIT)
    if (!isOnTop()) return
    const photo = await pickSquarePhoto(source, PHOTO_SIDE).catch(() => undefined)
    if (photo && isOnTop()) uploading.run(photo)
  }

  return { uploadPage: page, isSheetShown, setIsSheetShown, choose: (source: PhotoSource) => run(() => pick(source)) }
}
