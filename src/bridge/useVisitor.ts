import { displayName, selectIsLogin, selectUserInfo, useAppSelector } from '@/core/store'
import { useIsMember } from '@/core/user/useIsMember'
import { deviceInfoApp } from '@/platform/device'
import { quoted } from './startScript'

/** The current user, and the globals that hosted pages read. `phone` and `name` are for the app's own pages only. */
export function useVisitor() {
  const user = useAppSelector(selectUserInfo)
  const isVip = useIsMember()
  const isLogin = useAppSelector(selectIsLogin)
  return {
    user,
    isVip,
    isLogin,
    version: { __appVersion__: deviceInfoApp._version() },
    phone: { __phoneNum__: quoted(user.phone_num) },
    name: { __userName__: displayName(user), __avatar__: quoted(user.user_avatar) },
  }
}
