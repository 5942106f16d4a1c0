/*
 * Renders the title of the clock-in section, with a crown for users who have the double reward and
 * a pressable badge for the others. A press on the badge leads to the login first, and once logged
 * in to the membership offer, which can open the dialog held in local state. The reminder switch
 * comes from the parent as `children`.
 */
import crown from '@lobehub/fluent-emoji-3d/assets/1f451.webp'
import { Image } from 'expo-image'
import { type ReactNode, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { BugVipModal } from '@/components/bug-vip-modal/BugVipModal'
import { ServerImage } from '@/components/ui/ServerImage'
import { goLogin } from '@/core/session/goLogin'
import { settings } from '@/core/settings'
import { selectIsLogin, selectIsVipDb, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { offerMembership } from '@/core/user/useIsMember'
import { SectionTitle } from '../SectionTitle'

/** `children`: the reminder switch. */
export function TitleRow({ isDb, children }: { isDb: boolean; children: ReactNode }) {
  const isLogin = useAppSelector(selectIsLogin)
  const [isUpselling, setIsUpselling] = useState(false)

  const offerDouble = () => {
    // Leaves before the tracking call, so a press while logged out isn't counted as interest in
    // the offer.
    if (!isLogin) return goLogin()
    track('点击_星光中心页_星光值双倍图标')
    // The opening of the dialog is passed as a callback, so `offerMembership` decides if and when
    // it runs.
    offerMembership(() => setIsUpselling(true), selectIsVipDb)
  }

  // The dialog is mounted only while `isUpselling` is true, hence its constant `show`; a press on
  // the backdrop unmounts it.
  return (
    <SectionTitle text="每日签到">
      {isDb ? (
        <Image source={crown} accessibilityLabel="高级会员" style={s.crown} />
      ) : (
        <Pressable role="button" onPress={offerDouble} style={s.badge}>
          <ServerImage source={`${settings.resourceOrigin}/app/Rectangle.png`} style={StyleSheet.absoluteFill} />
          <Image source={crown} style={s.crown} />
          <Text style={s.double}>奖励x2</Text>
        </Pressable>
      )}
      <View style={s.reminder}>
        <Text style={s.reminderText}>签到提醒</Text>
        {children}
      </View>
      {isUpselling && <BugVipModal show sourcePage="starsCenter" onBcakdropPress={() => setIsUpselling(false)} />}
    </SectionTitle>
  )
}

/**
 * `overflow` clips the badge's stretched background to the round corners, and the automatic margin
 * pushes the reminder to the far end.
 */
const s = sheet({
  crown: { width: 40, height: 40 },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    overflow: 'hidden',
    paddingHorizontal: 14,
    paddingVertical: 4,
    borderRadius: 24,
  },
  double: { fontSize: 24, fontWeight: 'bold', color: '#603000' },
  reminder: { flexDirection: 'row', alignItems: 'center', gap: 10, marginLeft: 'auto' },
  reminderText: { fontSize: 24, color: colors.textSecondary },
})
