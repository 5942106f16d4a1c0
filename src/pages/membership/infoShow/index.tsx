/*
 * Presents the app's features in tabs, with an invitation to buy for users who are not members.
 * The tab list and its content come from the constant tour data, and the selected entry is kept in
 * state as the object itself. Choosing a tab swaps the hero card and feature cards inside one
 * scroll view that stays mounted. The banner sits outside that scroll view, so it stays visible
 * while the cards move.
 */
import crown from '@lobehub/fluent-emoji-3d/assets/1f451.webp'
import { Image } from 'expo-image'
import { useRef, useState } from 'react'
import { Pressable, ScrollView, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { useZhugeEnterPage, useZhugePageTime } from '@/analytics/pageHooks'
import { Backdrop } from '@/components/ui/layout/Backdrop'
import { Screen } from '@/components/ui/layout/Screen'
import { navigate } from '@/core/navigation'
import { selectThemeType, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'
import { useIsMember } from '@/core/user/useIsMember'
import { gradient } from '@/platform/gradient'
import { BuyButton } from '../BuyButton'
import { goldGround, payColors } from '../payColors'
import { type TourTab, tour } from './tour'

/**
 * Scales the cards and their contents together so that their proportions hold: where it is 1.8, a
 * card is 670 * 1.8 = 1206 wide and a feature icon 120 * 1.8 = 216.
 */
const ZOOM = hd(1, 1.8)

/** A tour of what the app offers. */
export default function InfoShowPage() {
  // Holding the entry itself lets the render find the selected tab with ===, which works because
  // the entries are module constants and keep their identity.
  const [tab, setTab] = useState<TourTab>(tour[0])
  const scrollView = useRef<ScrollView>(null)
  const isVip = useIsMember()
  const theme = themeList[useAppSelector(selectThemeType)]
  useZhugeEnterPage('进入_功能介绍页')
  useZhugePageTime('停留_功能介绍页')

  // The scroll view is shared by the tabs and would keep its offset, so a new tab could open
  // halfway down. The jump is not animated, as the content changes at the same moment. Pressing
  // the tab that is already selected is tracked as well and returns to the top.
  const select = (next: TourTab) => {
    track('点击_功能介绍页_切换', { 介绍内容: next.name })
    setTab(next)
    scrollView.current?.scrollTo({ y: 0, animated: false })
  }

  // Records which tab was open when the user decided to join, then passes this page on as the
  // source of the visit to the pay centre.
  const join = () => {
    track('点击_功能介绍页_去开通', { 介绍内容: tab.name })
    navigate('payCenter', { source: '功能介绍页' })
  }

  return (
    <Screen header={{ title: '功能介绍', isCenter: true }} backdrop={<Backdrop background={theme.valueCouponBg1} />}>
      <View role="tablist" style={s.tabs}>
        {tour.map((one) => (
          <Pressable
            key={one.name}
            role="tab"
            aria-selected={one === tab}
            onPress={() => select(one)}
            style={[s.tab, one === tab && s.selectedTab]}
          >
            <Text style={[s.tabName, one === tab && s.selectedName]}>{one.name}</Text>
          </Pressable>
        ))}
      </View>
      <ScrollView
        ref={scrollView}
        showsVerticalScrollIndicator={false}
        style={s.panel}
        contentContainerStyle={s.content}
      >
        <View style={[s.card, s.hero, gradient(`120deg, ${tab.ground}`)]}>
          <Image source={tab.icon} style={s.heroIcon} />
          <Text style={s.headline}>{tab.headline}</Text>
        </View>
        {tab.features.map(({ icon, title, text }) => (
          <View key={title} style={[s.card, s.feature, { backgroundColor: tab.pale }]}>
            <Image source={icon} style={s.icon} />
            <View style={s.words}>
              <Text style={s.title}>{title}</Text>
              <Text style={s.text}>{text}</Text>
            </View>
          </View>
        ))}
      </ScrollView>
      {!isVip && (
        <View style={[s.banner, goldGround]}>
          <Image source={crown} style={s.crown} />
          <Text style={s.invitation}>开通会员，解锁全部功能</Text>
          <BuyButton kind="orange" onPress={join} style={s.join}>
            去开通
          </BuyButton>
        </View>
      )}
    </Screen>
  )
}

/**
 * The negative top margin makes the selected tab 8 taller than the 84 high bar, so its rounded
 * corners rise above it. Its white matches the panel below, which makes the two look joined.
 */
const s = sheet({
  tabs: { flexDirection: 'row', height: 84, marginTop: 32, backgroundColor: colors.primaryPale },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  selectedTab: { marginTop: -8, borderTopLeftRadius: 28, borderTopRightRadius: 28, backgroundColor: colors.white },
  tabName: { fontSize: 28, color: colors.textSecondary },
  selectedName: { fontWeight: 'bold', color: '#0077CC' },
  panel: { backgroundColor: colors.white },
  content: { alignItems: 'center', gap: 24 * ZOOM, paddingTop: 32, paddingBottom: 96 },
  card: { alignItems: 'center', width: 670 * ZOOM, padding: 32 * ZOOM, borderRadius: 36 * ZOOM },
  hero: { gap: 16 },
  heroIcon: { width: 200 * ZOOM, height: 200 * ZOOM },
  headline: { fontSize: 44 * ZOOM, fontWeight: 'bold', color: colors.text },
  feature: { flexDirection: 'row', gap: 28 * ZOOM },
  icon: { width: 120 * ZOOM, height: 120 * ZOOM },
  words: { flex: 1, gap: 8 },
  title: { fontSize: 34 * ZOOM, fontWeight: 'bold', color: colors.text },
  text: { fontSize: 26 * ZOOM, color: colors.textSecondary },
  banner: { flexDirection: 'row', alignItems: 'center', gap: 16, height: 144, paddingHorizontal: SIDE_SPACE },
  crown: { width: 72, height: 72 },
  invitation: { flex: 1, fontSize: hd(30, 40), fontWeight: 'bold', color: payColors.brown },
  join: { width: 211, height: 88 },
})
