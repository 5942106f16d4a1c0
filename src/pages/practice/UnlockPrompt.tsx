import { useState } from 'react'
import { DeblockStarModal } from '@/components/deblock-star-modal'
import { VipRightsModal } from '@/components/vip-rights-modal'
import { goLogin } from '@/core/session/goLogin'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { offerMembership } from '@/core/user/useIsMember'

/** For members-only content: `unlock` shows the membership prompt, or the login to a visitor. */
export function useUnlocking(loginSource: string) {
  const isLogin = useAppSelector(selectIsLogin)
  const [isShow, setIsShow] = useState(false)
  return {
    unlock: () => (isLogin ? offerMembership(() => setIsShow(true)) : goLogin(loginSource)),
    prompt: { isShow, close: () => setIsShow(false) },
  }
}

/** `from` is what analytics calls the page. */
type Props = { isShow: boolean; close: () => void; from: string }

/** The membership prompt, or a login prompt if the user has been logged out meanwhile. */
export const UnlockPrompt = ({ isShow, close, from }: Props) =>
  useAppSelector(selectIsLogin) ? (
    <VipRightsModal show={isShow} sourcePage="practise" onBcakdropPress={close} />
  ) : (
    <DeblockStarModal isShow={isShow} isLoginTips tips="登录解锁更多免费体验" from={from} cancelHandle={close} />
  )
