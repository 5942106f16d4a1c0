/*
 * Announces a physical prize with an entrance in which the card flips in, the picture pops up, the
 * three steps slide in, and the title and the button fade in. One animated value, `elapsed`,
 * counts the milliseconds, and `at` maps stretches of it to styles, so a single timing drives
 * everything in step. A separate animation of light plays behind the card. The button closes the
 * dialog and opens the orders, while the backdrop just closes it.
 */
import ticket from '@lobehub/fluent-emoji-3d/assets/1f3ab.webp'
import chat from '@lobehub/fluent-emoji-3d/assets/1f4ac.webp'
import lorry from '@lobehub/fluent-emoji-3d/assets/1f69a.webp'
import { Image } from 'expo-image'
import { useEffect, useRef, useState } from 'react'
import { Animated, Easing, Text, View } from 'react-native'
import { goodsLightAnimation } from '@/animations'
import { BACKDROP_HINT, fills } from '@/components/rewards/looks'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import { AnimationView } from '@/components/ui/AnimationView'
import { PillButton } from '@/components/ui/controls/PillButton'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import type { AnimationHandle } from '@/platform/animationPlayer'
import { gradient } from '@/platform/gradient'
import { nativeDriver } from '@/platform/nativeDriver'

type Props = { isShow: boolean; goods: { title: string; goodsImgNew: string }; onBackFn: () => void }

/**
 * Serves as both the end value and the duration of a linear timing, so the value of `elapsed`
 * equals the time passed: 650 ms after the start it is 650. Changing one without the other, or the
 * easing, would shift the moments written in `at`.
 */
const ENTRANCE_MS = 1300

/**
 * Shown from left to right in this order. `text` is also the React key, so no two steps may share
 * it.
 */
const steps = [
  { icon: ticket, text: '订单里查看\n兑奖码' },
  { icon: chat, text: '把兑奖码\n发给客服' },
  { icon: lorry, text: '礼品包邮\n送到家' },
]

/** Announces a physical prize. Mount it only while it shows: the entrance plays once. */
export const RealGoodsSuccessModal = ({ isShow, ...card }: Props) => (
  <ModalFrame isVisible={isShow} onBackdropPress={card.onBackFn}>
    <PrizeCard {...card} />
    <Text style={s.hint}>{BACKDROP_HINT}</Text>
  </ModalFrame>
)

function PrizeCard({ goods, onBackFn }: Omit<Props, 'isShow'>) {
  const light = useRef<AnimationHandle>(null)
  // Created lazily and kept in state, so later renders go on with the same value instead of
  // starting again from 0.
  const [elapsed] = useState(() => new Animated.Value(0))
  // `elapsed` keeps its identity, so this runs once per mount, after the light's ref has been
  // attached.
  useEffect(() => {
    light.current?.play(0, 48)
    const timing = { toValue: ENTRANCE_MS, duration: ENTRANCE_MS, easing: Easing.linear }
    // The native driver handles just some styles, such as opacity and transforms, which are the
    // ones derived from `elapsed` here. A layout property like `width` can't be driven this way.
    Animated.timing(elapsed, { ...timing, useNativeDriver: nativeDriver }).start()
  }, [elapsed])

  /** The values that a style takes at these times, in ms. */
  const at = (inputRange: number[], outputRange: number[] | string[] = [0, 1]) =>
    elapsed.interpolate({ inputRange, outputRange, extrapolate: 'clamp' })
  // Flips the card from its back to its front while it grows slightly past full size. At 250 ms it
  // stands edge-on at 90deg with scale 1.1; at 375 ms it is at 45deg and 1.05; from 500 ms on,
  // clamping holds it at 0deg and 1.
  const turn = [{ rotateY: at([0, 500], ['180deg', '0deg']) }, { scale: at([0, 250, 500], [0, 1.1, 1]) }]
  // Starts when the flip ends. At 650 ms the panel is half opaque and half of the distance from
  // its place.
  const slide = { opacity: at([500, 800]), transform: [{ translateX: at([500, 800], [-scaleSize(500), 0]) }] }

  const openOrders = () => {
    // The dialog is told to close before the orders open, through the same callback as the
    // backdrop.
    onBackFn()
    navigate('starOrder', {})
  }

  // The stretches overlap on purpose: card 0 to 500, picture 250 to 550, panel 500 to 800, title
  // 750 to 1050, button from 1050 to the end. A stretch that reached past `ENTRANCE_MS` would stop
  // halfway, because `elapsed` goes no further.
  return (
    <View style={s.stage}>
      <View style={s.light}>
        <AnimationView source={goodsLightAnimation} aref={light} autoPlay={false} loop={false} contentStyle={s.burst} />
      </View>
      <Animated.View style={[s.card, gradient('#FFE08A, #FFF6DC'), { transform: turn }]}>
        <Animated.View style={[s.picture, { transform: [{ scale: at([250, 550]) }] }]}>
          <PrizePicture url={goods.goodsImgNew} size={300} />
        </Animated.View>
        <Animated.Text role="heading" numberOfLines={1} style={[s.title, { opacity: at([750, 1050]) }]}>
          {goods.title}
        </Animated.Text>
        <Animated.View style={[s.panel, slide]}>
          {steps.map(({ icon, text }) => (
            <View key={text} style={s.step}>
              <Image source={icon} style={s.stepIcon} />
              <Text style={s.stepText}>{text}</Text>
            </View>
          ))}
        </Animated.View>
        <Animated.View style={{ opacity: at([1050, ENTRANCE_MS]) }}>
          <PillButton text="前往<我的订单>" onPress={openOrders} style={[s.button, fills.orange]} />
        </Animated.View>
      </Animated.View>
    </View>
  )
}

/**
 * The light comes first in the stage, so the card is painted over it, and it lets touches through.
 * `picture` is pulled up by 150, half of the 300 given to the prize, so half of it stands out
 * above the card.
 */
const s = sheet({
  stage: { alignItems: 'center', marginTop: 120 },
  light: { position: 'absolute', top: -200, pointerEvents: 'none' },
  burst: { width: 770 },
  card: { alignItems: 'center', gap: 24, width: 686, height: 636, borderRadius: 48 },
  picture: { marginTop: -150 },
  title: { paddingHorizontal: 32, fontSize: 40, lineHeight: 50, fontWeight: 'bold', color: 'rgba(96, 48, 0, 0.85)' },
  panel: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    width: 638,
    height: 240,
    borderRadius: 32,
    backgroundColor: colors.white,
  },
  step: { alignItems: 'center', gap: 12 },
  stepIcon: { width: 88, height: 88 },
  stepText: { fontSize: 26, lineHeight: 36, color: colors.textSecondary, textAlign: 'center' },
  button: { width: 480 },
  hint: { marginTop: 32, fontSize: 26, color: colors.white, pointerEvents: 'none' },
})
