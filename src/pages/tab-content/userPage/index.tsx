import { Image } from 'expo-image'
import { useEffect } from 'react'
import { View } from 'react-native'
import { useZhugeEnterPageTab } from '@/analytics/pageHooks'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { useIsInIosReview } from '@/components/hooks/useIsInIosReview'
import { useParentGate } from '@/components/parent-gate'
import { unsubscribeApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { navigate, type TabKey } from '@/core/navigation'
import { useExchangeRights } from '@/core/rewards/exchangeRights'
import { selectHomeRequested, setUserDeleteAccount, useAppDispatch, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import clouds from '@/pages/assets/changeAvatar/cloud-bg.svg'
import { MembershipCard } from './MembershipCard'
import { ProfileHeader } from './ProfileHeader'
import { RightsStrip } from './RightsStrip'
import { UserMenu } from './UserMenu'

/** Whether the account's deletion was requested: checked at each tab switch, but not before the home tab has loaded. */
function useDeletionState(activePageKey?: TabKey) {
  const dispatch = useAppDispatch()
  const homeRequested = useAppSelector(selectHomeRequested)
  const { data } = useRequest(
    [unsubscribeApi.getAuthUnsubscribe, activePageKey, homeRequested],
    () => unsubscribeApi.getAuthUnsubscribe(),
    {
      enabled: !activePageKey || homeRequested || activePageKey === 'UserPage',
    },
  )
  useEffect(() => {
    if (data) dispatch(setUserDeleteAccount(data.flag === 1))
  }, [dispatch, data])
}

export default function UserPage({ activePageKey }: { activePageKey?: TabKey }) {
  const isActive = activePageKey === 'UserPage'
  const { top } = useScreenInsets()
  const guard = useParentGate(useIsInIosReview())
  const { rights, timeLeft, isKnown, reload } = useExchangeRights(isActive)

  useZhugeEnterPageTab(activePageKey ?? '', 'UserPage', '进入_个人中心页')
  useDeletionState(activePageKey)
  useEffect(() => {
    if (isActive) reload()
  }, [isActive])

  return (
    <View style={[s.page, { paddingTop: top }]}>
      <Image source={clouds} contentPosition="top" style={s.sky} />
      <View style={s.head}>
        <ProfileHeader />
        <RightsStrip timeLeft={timeLeft} isKnown={isKnown} guard={guard} />
        <MembershipCard onPress={() => guard(() => navigate('payCenter', { source: '个人中心页' }))} />
      </View>
      {/* Without the time, the orders page loads the rights itself. */}
      <UserMenu
        orderParams={{ exchangeCounts: isKnown ? timeLeft : undefined, inviteCode: rights?.invite_code }}
        guard={guard}
      />
    </View>
  )
}

const s = sheet({
  page: { flex: 1, backgroundColor: colors.primaryPale },
  sky: { position: 'absolute', top: 0, left: 0, width: '100%', height: hd(900, 1200) },
  head: { paddingTop: hd(40, 56), paddingHorizontal: SIDE_SPACE },
})
