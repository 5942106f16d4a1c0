/*
 * Advertises the membership in a modal, reports how it is opened and left, and opens the pay
 * centre. Both buttons go through `leave`, which sends the analytics events and then asks the
 * caller to close; the unlock button navigates after that. A backdrop press goes straight to the
 * caller and sends no event from here. `sourcePage` is translated for the analytics but reaches
 * the pay centre unchanged.
 */
import crown from '@lobehub/fluent-emoji-3d/assets/1f451.webp'
import { Image } from 'expo-image'
import ArrowRight from 'lucide-react-native/icons/arrow-right'
import { useEffect } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { onEventWithAttributes, track } from '@/analytics/events'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { LineIcon } from '@/components/ui/LineIcon'
import { navigate, navigationRef } from '@/core/navigation'
import { selectIsLogin, selectUserInfo, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import panel from '@/pages/assets/Group1183.svg'

/** Analytics names of the pages that open this modal. */
const pageNames: Record<string, string | undefined> = {
  practise: '巩固列表页',
  ePractise: '思维进阶列表页',
  evaluate: '全真模拟考列表页',
  smallClass: '知识精讲列表页',
  starsCenter: '星光中心',
  userCenter: '我的',
  wrongNote: '错题本',
  unitTestReport: '全真模拟练结算页',
  unitListNew: '课后检测列表页',
}

/**
 * The template literal keeps its line breaks and spaces, so indenting these lines would change the
 * text on screen.
 */
const TEXT = `开通VIP解锁全年级 
 知识点练习
 享受教材同步练习、单元测试、 
期中期末测试所有功能~`

type Props = {
  show: boolean
  /** Key of the page that opened the modal. */
  sourcePage?: string
  /** Closes the modal. Called on a backdrop press and by both buttons. */
  onBcakdropPress: () => void
}

/** Tells somebody without a membership what it unlocks. */
export function VipRightsModal({ show, sourcePage, onBcakdropPress }: Props) {
  const isLogin = useAppSelector(selectIsLogin)
  const { term } = useAppSelector(selectUserInfo)
  // There are three outcomes: 'practise' gives '巩固列表页', a key without an entry such as 'MockTest'
  // gives undefined, and a missing page gives an empty string.
  const pageName = sourcePage ? pageNames[sourcePage] : ''

  const tell = (event: string, source?: string) =>
    track(event, { 登录状态: isLogin ? '已登录' : '未登录', 来源: source })

  useEffect(() => {
    // `??` replaces undefined but not an empty string, so 'MockTest' is reported under its own key
    // while a missing page stays ''.
    if (show) tell('触发_会员权益弹窗', pageName ?? sourcePage)
  }, [show, isLogin, sourcePage])

  const leave = (button: string, id: string, label: string) => {
    // The route is read before closing or navigating, so it names the page the modal was opened
    // over. Without a mounted navigator `page` is undefined.
    onEventWithAttributes(id, label, { page: navigationRef.current?.getCurrentRoute()?.name, term })
    tell(`点击_会员权益弹窗_${button}`, pageName)
    onBcakdropPress()
  }

  const openPayCenter = () => {
    // Runs before `navigate`, so the press is reported and the close requested before the pay
    // centre opens. The test checks this order.
    leave('去看看', '11001', '解锁')
    navigate('payCenter', { sourcePage, source: '提示购买弹窗' })
  }

  return (
    <ModalFrame isVisible={show} onBackdropPress={onBcakdropPress}>
      <View style={s.panel}>
        <Image source={panel} style={StyleSheet.absoluteFill} />
        <Image source={crown} style={s.crown} />
        <Text role="heading" style={s.title}>
          开通VIP
        </Text>
        <Text style={s.text}>{TEXT}</Text>
        <Pressable role="button" onPress={openPayCenter} style={({ pressed }) => [s.open, pressed && s.pressed]}>
          <Text style={s.openText}>去看看</Text>
          <LineIcon of={ArrowRight} size={50} color={colors.white} />
        </Pressable>
        <Pressable
          role="button"
          onPress={() => leave('暂不解锁', '11002', '不解锁')}
          style={({ pressed }) => [s.later, pressed && s.pressed]}
        >
          <Text style={s.laterText}>暂不解锁</Text>
        </Pressable>
      </View>
    </ModalFrame>
  )
}

const CREAM = '#FFF1CF'

/**
 * The crown is positioned absolutely and takes no room in the column, so the title has to leave
 * space for it: the padding of 48 and the margin of 218 start it at 266, below the crown's lower
 * edge at 44 + 180 = 224. `overflow: 'hidden'` cuts the background picture to the panel's rounded
 * corners.
 */
const s = sheet({
  panel: {
    alignItems: 'center',
    width: 750,
    height: 808,
    marginTop: -120,
    paddingTop: 48,
    borderRadius: 52,
    overflow: 'hidden',
  },
  crown: { position: 'absolute', top: 44, width: 180, height: 180 },
  title: { marginTop: 218, marginBottom: 20, fontSize: 44, lineHeight: 52, fontWeight: 'bold', color: CREAM },
  text: { fontSize: 32, lineHeight: 46, fontWeight: 'bold', textAlign: 'center', color: CREAM },
  open: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: 320,
    height: 96,
    marginTop: 32,
    borderRadius: 52,
    backgroundColor: colors.primary,
    boxShadow: '0 4px 12px #00000040',
  },
  openText: { fontSize: 36, fontWeight: 'bold', color: colors.white },
  later: { marginTop: 28 },
  laterText: { fontSize: 30, color: CREAM },
  pressed: { opacity: 0.7 },
})
