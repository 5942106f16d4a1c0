/*
 * Shows a two-row contact menu: one row navigates to 'feedBack', the other calls goFeedBack. Both
 * handlers record their tap first and then hand the destination to afterCheck, which passes it to
 * the parent gate, so a tap is counted even when the gate is closed.
 */
import headphones from '@lobehub/fluent-emoji-3d/assets/1f3a7.webp'
import memo from '@lobehub/fluent-emoji-3d/assets/1f4dd.webp'
import { useEffect } from 'react'
import { onEventWithAttributes, track } from '@/analytics/events'
import { useParentGate } from '@/components/parent-gate'
import { navigate } from '@/core/navigation'
import { goFeedBack } from '@/core/navigation/feedBack'
import { selectIsLogin, selectVipName, useAppSelector } from '@/core/store'
import { os } from '@/platform/os'
import { MenuScreen } from './MenuScreen'
import { UserMenuRow } from './UserMenuRow'

export default function ContactUsPage() {
  const isLogin = useAppSelector(selectIsLogin)
  const vipName = useAppSelector(selectVipName)
  const needsCheck = os !== 'android'
  const guard = useParentGate(needsCheck)

  // A change of isLogin while the page is mounted records a further entry event with the new
  // state.
  useEffect(() => track('进入_联系我们页', { 登录状态: isLogin ? '已登录' : '未登录' }), [isLogin])

  const afterCheck = (open: () => void) =>
    guard(
      () => {
        // The destination opens before the success event, which is sent just where needsCheck is
        // true, so Android reports no passed gate.
        open()
        if (needsCheck) track('状态_联系我们页_家长验证成功')
      },
      () => track('点击_联系我们页_关闭家长验证'),
    )

  const addService = () => {
    track('点击_联系我们页_添加客服')
    afterCheck(() => navigate('feedBack', {}))
  }
  const reportProblem = () => {
    onEventWithAttributes('8005', '问题反馈', { vipName })
    track('点击_其他问题反馈入口', { 来源: '个人中心页' })
    afterCheck(() => goFeedBack('我的页面'))
  }

  return (
    <MenuScreen title="联系我们" mood="comforting" onBack={() => navigate('index', {})}>
      <UserMenuRow icon={headphones} text="添加客服" onPress={addService} />
      <UserMenuRow icon={memo} text="问题反馈" onPress={reportProblem} isEnd />
    </MenuScreen>
  )
}
