/*
 * Covers the screen with the study tips, fades them in and out, and reports their display to
 * analytics. The caller owns `show`; the component adds `isPresent`, which keeps the layer mounted
 * until the fade-out has finished. Opening starts a timed event, and the confirm button ends it
 * before it calls `onOKPress`. The layer leaves only when the caller then turns `show` off.
 */
import { Image } from 'expo-image'
import { useEffect, useState } from 'react'
import { Animated, Text, View } from 'react-native'
import { onEvent, onEventEndWithAttributes, onEventStart, track } from '@/analytics/events'
import { PillButton } from '@/components/ui/controls/PillButton'
import { overScreen } from '@/components/ui/dialogs/FullScreenOverlay'
import { selectIsLogin, selectVipName, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { useIsMember } from '@/core/user/useIsMember'
import { nativeDriver } from '@/platform/nativeDriver'
import dots from './assets/yuandian.svg'
import { StudySteps } from './StudySteps'

type Props = {
  show: boolean
  onOKPress: () => void
  /** The source label of its analytics events. */
  from: string
}

/** The study tips, over the whole screen. */
export function UseGuideMask({ show, onOKPress, from }: Props) {
  const isLogin = useAppSelector(selectIsLogin)
  const isVip = useIsMember()
  const vipName = useAppSelector(selectVipName)
  const [isPresent, setIsPresent] = useState(false)
  // The initialiser runs once, so the same animated value serves all renders and a fade that turns
  // round goes on from the current opacity.
  const [opacity] = useState(() => new Animated.Value(0))

  useEffect(() => {
    if (!show) return
    onEventStart('12000', '使用攻略弹窗停留')
    track('触发_使用攻略弹窗', {
      来源: from,
      登录状态: isLogin ? '已登录' : '未登录',
      会员状态: isVip ? vipName : '非会员',
    })
  }, [show, from, isLogin, isVip, vipName])

  useEffect(() => {
    if (show) setIsPresent(true)
    const fade = Animated.timing(opacity, { toValue: show ? 1 : 0, duration: 300, useNativeDriver: nativeDriver })
    // `finished` is false for a fade that was stopped, as when `show` comes back during the
    // fade-out. Without this check a stopped fade-out could unmount a layer that is being shown
    // again.
    fade.start(({ finished }) => finished && !show && setIsPresent(false))
    return () => fade.stop()
  }, [show, opacity])

  const confirm = () => {
    // The button is still there while the layer fades out.
    if (!show) return
    // Pairs with `onEventStart` above, so the id and the label have to stay the same in both
    // calls.
    onEventEndWithAttributes('12000', '使用攻略弹窗停留', { source: from })
    onEvent('12001', '点击我知道了')
    onOKPress()
  }

  // If `show` is true at the first render, this still returns null once; the effect then mounts
  // the layer and fades it in from 0.
  if (!isPresent) return null
  return (
    <Animated.View role="dialog" aria-modal accessibilityViewIsModal style={[overScreen, s.layer, { opacity }]}>
      <Text role="heading" style={s.title}>
        Tavrin使用攻略
      </Text>
      <StudySteps />
      <View>
        <PillButton text="已学习" onPress={confirm} style={s.button} />
        <Image source={dots} style={s.dots} />
      </View>
    </Animated.View>
  )
}

const s = sheet({
  layer: { alignItems: 'center', justifyContent: 'center', gap: 36, paddingBottom: 40, backgroundColor: '#000000d9' },
  title: { fontSize: 48, fontWeight: 'bold', color: colors.white },
  button: { width: 488 },
  dots: { position: 'absolute', top: 96, left: -6, width: 500, height: 160 },
})
