/*
 * Shows the guide menu with a starter practice and a tips overlay, and reports visits and taps to
 * analytics. The login state decides where the practice leads: to the web page, or to the login
 * first.
 */
import map from '@lobehub/fluent-emoji-3d/assets/1f5fa-fe0f.webp'
import pencil from '@lobehub/fluent-emoji-3d/assets/270f-fe0f.webp'
import { useEffect, useState } from 'react'
import { onEventEndWithAttributes, onEventStart, onEventWithAttributes, track } from '@/analytics/events'
import { UseGuideMask } from '@/components/use-guide-mask'
import { navigate } from '@/core/navigation'
import { goLogin } from '@/core/session/goLogin'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { MenuScreen } from './MenuScreen'
import { UserMenuRow } from './UserMenuRow'

const FROM = '个人中心'
const STARTER_PRACTICE = { zsd: '新手引导', practisetype: 0, publisher: 1, grade: 1, unitid: 1, updown: 1, from: FROM }

export default function UserGuidePage() {
  const userState = useAppSelector(selectIsLogin)
  // The `track` calls send this label, the `onEvent…` calls the raw `userState`.
  const 登录状态 = userState ? '已登录' : '未登录'
  const [showsTips, setShowsTips] = useState(false)

  // Sent on mount, and again if the login state changes while the page is open.
  useEffect(() => {
    onEventStart('8500', '使用指南停留')
    track('进入_使用指南页', { 登录状态 })
  }, [登录状态])

  const leave = () => {
    // Closes the stay opened under the same id '8500' in the effect, so both ids must change
    // together.
    onEventEndWithAttributes('8500', '使用指南停留', { userState })
    navigate('index', {})
  }
  const practise = () => {
    onEventWithAttributes('8502', '点击入门练习', { userState })
    track('点击_使用指南页_入门练习', { 登录状态 })
    // Passes a copy, so nothing done to the params can alter the shared constant.
    if (userState) navigate('webContent', { ...STARTER_PRACTICE })
    else goLogin('入门练习')
  }
  const showTips = (show: boolean) => {
    setShowsTips(show)
    onEventWithAttributes('8501', '点击学习攻略', { userState })
    track('点击_使用指南页_使用攻略', { 登录状态 })
  }

  return (
    <MenuScreen
      title="使用指南"
      mood="thinking"
      onBack={leave}
      overlay={<UseGuideMask show={showsTips} from={FROM} onOKPress={() => showTips(false)} />}
    >
      <UserMenuRow icon={pencil} text="入门练习" onPress={practise} />
      <UserMenuRow icon={map} text="学习攻略" onPress={() => showTips(true)} isEnd />
    </MenuScreen>
  )
}
