/*
 * Builds the membership page, where scrolling, tabs and buy buttons work together. The server's
 * configuration is completed with defaults and yields both the content and a layout description,
 * from which the offsets of the sections are calculated instead of measured. Pressing a tab
 * scrolls to such an offset, and scrolling in turn updates the active tab and the deepest point
 * seen. The buy buttons share one handler, which tells them apart by name in analytics and in the
 * store.
 */
import { useEffect, useRef, useState } from 'react'
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, View } from 'react-native'
import { track } from '@/analytics/events'
import {
  useSensorsEnterPage,
  useSensorsPageTime,
  useZhugeEnterPage,
  useZhugePageScroll,
  useZhugePageTime,
} from '@/analytics/pageHooks'
import { sensorsTrack } from '@/analytics/sensors'
import { Screen } from '@/components/ui/layout/Screen'
import { ServerImage } from '@/components/ui/ServerImage'
import { membershipApi } from '@/core/api'
import { useCachedRequest, useRequest } from '@/core/api/useRequest'
import { navigate, useFocusedEffect, useParams } from '@/core/navigation'
import { selectMemberShipGoWhere, setMemberShipGoWhere, store, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { completeTask } from '@/core/user/completeTask'
import { useIsMember } from '@/core/user/useIsMember'
import { fractionOf } from '@/core/utils/safe'
import { isNew } from '@/payments/membershipState'
import { gradient } from '@/platform/gradient'
import { TitleCom } from '../TitleCom'
import { TopConfigableBox } from '../TopConfigableBox'
import { completeConfig } from '../vipCenterConfig'
import { Banners } from './Banners'
import { MemberRow } from './MemberRow'
import { PulsingButton, usePulse } from './PulsingButton'
import { PurchaseNotes } from './PurchaseNotes'
import { offsetOf, PICTURE_HEIGHT, SECTION_NAMES, sectionAt, showsFloatingButton } from './rules'
import { SectionTabs } from './SectionTabs'

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>

/** The VIP centre: what a membership brings, and three ways to the pay page. */
export default function MembershipPage() {
  const { 来源 } = useParams('membership')
  const isVip = useIsMember()
  const config = useCachedRequest(membershipApi.getVipCenter)
  // Undefined until the request answers, so the offer badges stay hidden until then.
  const hasOffer = useRequest([membershipApi.getNewUserStatus], () => isNew(), { onFocus: true }).data
  // Accepts undefined, so the page can draw its default content before the configuration arrives.
  const { privileges, banners, sections } = completeConfig(config.data)
  // Must describe what is rendered below: a change to the banners, the pictures or their height
  // has to be matched in the offset rules, or the tabs will jump to the wrong place.
  const layout = { hasBanners: banners.length > 0, pictureCounts: sections.map(({ length }) => length) }

  const scrollView = useRef<ScrollView>(null)
  const [section, setSection] = useState(0)
  const [isFloating, setIsFloating] = useState(false)
  const [deepest, setDeepest] = useState(0)
  const pulse = usePulse()

  useEffect(() => {
    completeTask('membershipViewed')
  }, [])
  // Runs each time the page regains focus, whereas the task above is completed once per mount.
  useFocusedEffect(() => {
    config.reload()
  }, [])
  useSensorsEnterPage('pay_ENTER', { page_name: '会员中心页' })
  useSensorsPageTime('pay_membership_STAY')
  useZhugeEnterPage('进入_会员中心页')
  useZhugePageScroll('会员中心_滑动', deepest)
  useZhugePageTime('状态_权益中心页_停留时长', { 去向: useAppSelector(selectMemberShipGoWhere) })

  // An entry source from the route is passed on to the pay page, with this page's own name as the
  // fallback. The button's name goes to the store, where the page-time event picks it up as the
  // destination.
  const buy = (button: string) => {
    sensorsTrack('pay_CLICK', { btn_name: '会员中心_购买会员' })
    track('点击_权益中心页_开通会员按钮', { 按钮名称: button })
    navigate('paypage', { source: 来源 || '会员中心页' })
    store.dispatch(setMemberShipGoWhere(button))
  }

  // The tab is marked at once, without waiting for the scroll. The scroll is animated by default,
  // so follow keeps updating the section on the way.
  const jumpTo = (target: number) => {
    scrollView.current?.scrollTo({ y: offsetOf(target, layout) })
    setSection(target)
  }

  const follow = ({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }: ScrollEvent) => {
    setSection(sectionAt(contentOffset.y, layout))
    // Analytics reports tenths, so finer steps would only cause renders.
    const seen = Math.ceil(10 * fractionOf(contentOffset.y + layoutMeasurement.height, contentSize.height)) / 10
    // A seen fraction of 0.325 becomes 3.25, is rounded up to 4 and counts as 0.4. Taking the
    // maximum means that scrolling back up never lowers the value.
    setDeepest((before) => Math.max(before, seen))
  }

  const buyButton = (name: string, badge: string) => (
    <PulsingButton
      text={isVip ? '立即续费' : '立即解锁课程'}
      badge={hasOffer ? badge : undefined}
      scale={pulse}
      onPress={() => buy(name)}
    />
  )

  // The sticky index counts the scroll view's direct children: privileges 0, banners 1, tabs 2. A
  // child added before the tabs must raise it. The floating button hides when momentum begins and
  // returns at its end if the offset is large enough.
  return (
    <Screen
      header={{ title: '会员中心', isCenter: true }}
      backdrop={<View style={[s.ground, gradient('120deg, #FFF3D6, #FFD27A')]} />}
    >
      <MemberRow onBuy={() => buy('按钮01')} />
      <View style={s.panel}>
        <ScrollView
          ref={scrollView}
          stickyHeaderIndices={[2]}
          showsVerticalScrollIndicator={false}
          scrollEventThrottle={50}
          onScroll={follow}
          onMomentumScrollBegin={() => setIsFloating(false)}
          onMomentumScrollEnd={({ nativeEvent }) => setIsFloating(showsFloatingButton(nativeEvent.contentOffset.y))}
        >
          <View style={s.privileges}>
            <TitleCom text={isVip ? '已解锁会员特权' : '开通会员立享特权'} />
            <TopConfigableBox data={privileges} />
            <View style={s.buttonRow}>{buyButton('按钮02', '会员特惠')}</View>
          </View>
          <Banners banners={banners} />
          <View>
            <SectionTabs active={section} onPress={jumpTo} />
          </View>
          {SECTION_NAMES.map((name, index) => (
            <View key={name}>
              <TitleCom text={name} />
              {sections[index]?.map((picture) => (
                <ServerImage key={picture} source={picture} contentFit="contain" style={s.picture} />
              ))}
            </View>
          ))}
          <PurchaseNotes />
        </ScrollView>
        {isFloating && <View style={s.floating}>{buyButton('按钮03', '首月仅需一分钱')}</View>}
      </View>
    </Screen>
  )
}

/**
 * The floating box spans the full width, and box-none lets touches beside its button reach the
 * list. Hiding the overflow clips the scrolled content to the panel's rounded corners.
 */
const s = sheet({
  ground: { height: '50%' },
  panel: {
    flex: 1,
    marginTop: 36,
    borderTopLeftRadius: 40,
    borderTopRightRadius: 40,
    backgroundColor: colors.white,
    overflow: 'hidden',
  },
  privileges: { paddingHorizontal: SIDE_SPACE },
  buttonRow: { marginVertical: 40 },
  picture: { width: '100%', height: PICTURE_HEIGHT },
  floating: { position: 'absolute', bottom: 158, width: '100%', pointerEvents: 'box-none' },
})
