import money from '@lobehub/fluent-emoji-3d/assets/1f4b0.webp'
import calendar from '@lobehub/fluent-emoji-3d/assets/1f4c6.webp'
import ticket from '@lobehub/fluent-emoji-3d/assets/1f39f-fe0f.webp'
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import crown from '@lobehub/fluent-emoji-3d/assets/1f451.webp'
import bell from '@lobehub/fluent-emoji-3d/assets/1f514.webp'
import { Image } from 'expo-image'
import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { sensorsTrack } from '@/analytics/sensors'
import { useIsInIosReview } from '@/components/hooks/useIsInIosReview'
import { useParentGate } from '@/components/parent-gate'
import { SignInModal } from '@/components/sign-in'
import { signInApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { useFreshQuery } from '@/core/api/useRequest'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { os } from '@/platform/os'
import { reportHomeClick } from './click'
import { useHome, useHomeData } from './data'
import { ExchangeCodeModal } from './ExchangeCodeModal'
import { homeEntries } from './requests'
import { wantsAttention } from './rules'
import { Wobble } from './Wobble'

const openPayCentre = () => navigate('payCenter', { 来源: '首页' })

function earn() {
  sensorsTrack('homepage_CLICK', { btn_name: '按钮_双十二赚学费', targe_page: '双十二赚学费二维码页' })
  sensorsTrack('homepage_dbactivity_CLICK', { source: '首页图标' })
  navigate('webContentVideo', { type: 'doubleTwelve', hideLoading: true })
}

const reloadGift = () => refetch(signInApi.getSignInInfo)

const signedIn = (reward_id: number) => sensorsTrack('homepage_SIGN_REWARD', { reward_id })

/** The buttons at the right of the header. */
export function QuickEntries({ isActive }: { isActive: boolean }) {
  const isInIosReview = useIsInIosReview()
  const activity = useHomeData('vipActivity')
  const hasSeenOffer = useHome('hasSeenOffer')
  const { data: hasGift } = useFreshQuery(homeEntries.gift.query)
  const isIos = os === 'ios'
  const guardPayCentre = useParentGate(isInIosReview)
  const guardRedeemCode = useParentGate(isIos)
  const isEarning = useHomeData('earning') !== undefined
  const [dialog, setDialog] = useState<'redeemCode' | 'signIn'>()

  const closeSignIn = () => {
    setDialog(undefined)
    reloadGift()
  }

  return (
    <View style={s.row}>
      {activity && activity.status !== 255 && (
        <Pressable
          role="button"
          aria-label="会员活动"
          onPress={() => navigate('ActivityPopInfo', { source: 'VIP活动按钮' })}
        >
          <Wobble isActive={isActive}>
            <Image source={gift} style={s.gift} />
          </Wobble>
          {wantsAttention(activity.status, hasSeenOffer) && <View style={s.dot} />}
        </Pressable>
      )}
      {isEarning && (
        <Pressable role="button" aria-label="赚学费" onPress={earn}>
          <Image source={money} style={s.money} />
        </Pressable>
      )}
      <Entry name="VIP" event="vip" icon={crown} onPress={() => guardPayCentre(openPayCentre)} />
      {!isInIosReview && (
        <Entry name="兑换码" icon={ticket} onPress={() => guardRedeemCode(() => setDialog('redeemCode'))} />
      )}
      <Entry name="签到" icon={calendar} hasDot={hasGift ?? false} onPress={() => setDialog('signIn')} />
      <Entry name="通知" icon={bell} onPress={() => navigate('noticeCenter', {})} />
      {dialog === 'redeemCode' && <ExchangeCodeModal isShow backFn={() => setDialog(undefined)} />}
      {dialog === 'signIn' && <SignInModal isShow onBackFn={closeSignIn} successFn={signedIn} />}
    </View>
  )
}

type EntryProps = { name: string; icon: number; event?: string; hasDot?: boolean; onPress: () => void }

function Entry({ name, icon, event = name, hasDot, onPress }: EntryProps) {
  const press = () => {
    reportHomeClick('系统功能', `系统功能_${event}`)
    onPress()
  }
  return (
    <Pressable role="button" onPress={press} style={({ pressed }) => [s.entry, pressed && s.pressed]}>
      <Image source={icon} style={s.icon} />
      <Text style={s.name}>{name}</Text>
      {hasDot && <View role="img" aria-label="有新内容" style={s.dot} />}
    </Pressable>
  )
}

const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', gap: 20 },
  gift: { width: 72, height: 72 },
  money: { width: 60, height: 60 },
  entry: { alignItems: 'center' },
  pressed: { opacity: 0.7 },
  icon: { width: 48, height: 48 },
  name: { fontSize: 22, lineHeight: 30, color: '#595959' },
  dot: {
    position: 'absolute',
    top: -2,
    right: -2,
    width: 18,
    height: 18,
    borderRadius: 9,
    backgroundColor: colors.attention,
  },
})
