import headphones from '@lobehub/fluent-emoji-3d/assets/1f3a7.webp'
import bulb from '@lobehub/fluent-emoji-3d/assets/1f4a1.webp'
import chart from '@lobehub/fluent-emoji-3d/assets/1f4ca.webp'
import memo from '@lobehub/fluent-emoji-3d/assets/1f4dd.webp'
import megaphone from '@lobehub/fluent-emoji-3d/assets/1f4e3.webp'
import parcel from '@lobehub/fluent-emoji-3d/assets/1f4e6.webp'
import ticket from '@lobehub/fluent-emoji-3d/assets/1f39f-fe0f.webp'
import globe from '@lobehub/fluent-emoji-3d/assets/1f310.webp'
import cap from '@lobehub/fluent-emoji-3d/assets/1f393.webp'
import key from '@lobehub/fluent-emoji-3d/assets/1f511.webp'
import rocket from '@lobehub/fluent-emoji-3d/assets/1f680.webp'
import gear from '@lobehub/fluent-emoji-3d/assets/2699-fe0f.webp'
import { useState } from 'react'
import { ScrollView } from 'react-native'
import { track } from '@/analytics/events'
import { sensorsTrack } from '@/analytics/sensors'
import { useTabBarHeight } from '@/components/hooks/systemBars'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { PillButton } from '@/components/ui/controls/PillButton'
import { StoreVersionCheckModal } from '@/components/update/StoreVersionCheckModal'
import { navigate, type ParamsOf } from '@/core/navigation'
import { goFeedBack } from '@/core/navigation/feedBack'
import { ToastCustom } from '@/core/ports/toast'
import { goLogin } from '@/core/session/goLogin'
import { isTestBuild } from '@/core/settings'
import { selectIsLogin, selectUserPageRed, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { findWeChat } from '@/core/weChat'
import { openServiceMiniProgram } from '@/pages/profile/customerService'
import { UserMenuRow } from '@/pages/profile/UserMenuRow'
import { os } from '@/platform/os'
import { logOut } from './logOut'

type Props = {
  orderParams: ParamsOf<'starOrder'>
  /** Runs an action behind the parental check. */
  guard: (action: () => void) => void
}

const click = (properties: { btn_name?: string; target_page?: string }) => sensorsTrack('userpage_CLICK', properties)

function openCourses() {
  track('点击_个人中心页_我的课程')
  click({ target_page: '我的课程页' })
  navigate('myAdvanceClass', { 来源: '个人中心' })
}

async function openOfficialAccount() {
  click({ btn_name: '关注公众号' })
  const obstacle = await findWeChat()
  if (obstacle) ToastCustom(obstacle, 2000)
  else openServiceMiniProgram('pages/officialAccount/officialAccount')
}

function openAbout() {
  click({ target_page: '关于我们页' })
  navigate('information', {})
}

export function UserMenu({ orderParams, guard }: Props) {
  const isLogin = useAppSelector(selectIsLogin)
  const isUnbound = useAppSelector(selectUserPageRed)
  const paddingBottom = useTabBarHeight() + scaleSize(80)
  const [isCheckingVersion, setIsCheckingVersion] = useState(false)
  const [isLoggingOut, runLogOut] = useOneAtATime()

  const openOrders = () => {
    click({ btn_name: '个人中心_我的订单', target_page: '订单列表页' })
    navigate('starOrder', { ...orderParams })
  }
  const openCoupons = () => {
    if (!isLogin) return goLogin('优惠券')
    click({ target_page: '优惠券列表页' })
    navigate('couponList', { 来源: '个人中心' })
  }
  const openBinding = () => {
    click({ target_page: '账号绑定页' })
    track('点击_个人中心页_账号绑定')
    if (isLogin) navigate('accountbind', { source: 'userCenter' })
    else goLogin('账号绑定')
  }

  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={s.panel}
      contentContainerStyle={[s.rows, { paddingBottom }]}
    >
      <UserMenuRow icon={cap} text="我的课程" onPress={openCourses} />
      <UserMenuRow icon={parcel} text="我的订单" onPress={openOrders} />
      {os !== 'ios' && <UserMenuRow icon={ticket} text="优惠券" onPress={openCoupons} />}
      <UserMenuRow icon={key} text="账号绑定" onPress={openBinding} isRed={isUnbound} />
      <UserMenuRow icon={megaphone} text="关注公众号" onPress={openOfficialAccount} />
      <UserMenuRow icon={memo} text="问题反馈" onPress={() => guard(() => goFeedBack('我的页面'))} />
      <UserMenuRow icon={headphones} text="添加客服" onPress={() => guard(() => navigate('feedBack', {}))} />
      {os === 'android' && (
        <UserMenuRow
          icon={rocket}
          text="版本更新"
          isBusy={isCheckingVersion}
          onPress={() => setIsCheckingVersion(true)}
        />
      )}
      <UserMenuRow icon={bulb} text="关于我们" onPress={openAbout} isEnd />
      {isTestBuild && (
        <>
          <UserMenuRow icon={gear} text="环境配置" onPress={() => navigate('envConfig', {})} isEnd />
          <UserMenuRow icon={globe} text="webview" onPress={() => navigate('webContentPro', {})} isEnd />
          <UserMenuRow icon={chart} text="神策url" onPress={() => navigate('sensorsSetting', {})} isEnd />
        </>
      )}
      {isLogin && (
        <PillButton
          text="退出登录"
          kind="pale"
          fontSize={30}
          isBusy={isLoggingOut}
          onPress={() => runLogOut(logOut)}
          style={s.logOut}
        />
      )}
      {isCheckingVersion && <StoreVersionCheckModal fromUserPage onHide={() => setIsCheckingVersion(false)} />}
    </ScrollView>
  )
}

const s = sheet({
  panel: { flex: 1, borderTopLeftRadius: 48, borderTopRightRadius: 48, backgroundColor: colors.card },
  rows: { paddingTop: 12, paddingHorizontal: hd(16, 120) },
  logOut: { alignSelf: 'center', width: 560, height: 88, marginTop: 32 },
})
