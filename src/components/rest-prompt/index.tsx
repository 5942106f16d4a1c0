/*
 * Lays a dark layer over the screen with a mascot, a speech bubble that states the time studied,
 * and a button to dismiss it. Shared looks come from `s`, while `portrait` or `landscape` supplies
 * the positions and the layer's size. The component keeps no state; the caller removes it on
 * `onDismiss`.
 */
import { Image } from 'expo-image'
import { StyleSheet, Text, View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { Mascot } from '@/components/ui/Mascot'
import { colors } from '@/core/style/colors'
import { DEVICE_REAL_HEIGHT, DEVICE_WIDTH, WHOLE_SCREEN } from '@/core/style/deviceMetrics'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import bubble from '@/pages/assets/eyecare-explain-bubble.svg'
import rest from '@/pages/assets/eyecare-explain-icon2.svg'

/**
 * `halfHours` must be a whole number. 3 reads as 1 hour and 30 minutes, 2 as 1 hour alone, and 1
 * as 30 minutes alone.
 */
type Props = { halfHours: number; isLandscape: boolean; onDismiss: () => void }

/**
 * Use it inside a `Text`: the unit is a bare string, which React Native refuses elsewhere. It
 * takes the sentence's style, and the number alone is coloured.
 */
const Span = ({ count, unit }: { count: number; unit: string }) => (
  <>
    <Text style={s.number}>{count}</Text>
    {unit}
  </>
)

/** Covers the whole screen, whichever way the phone is held. */
export function RestPrompt({ halfHours, isLandscape, onDismiss }: Props) {
  const place = isLandscape ? landscape : portrait
  return (
    <View role="alertdialog" aria-modal accessibilityViewIsModal style={[s.layer, place.layer]}>
      <View style={[s.illustration, place.illustration]}>
        <Mascot mood="comforting" size={232} style={s.fox} />
        <Image source={rest} style={StyleSheet.absoluteFill} />
      </View>
      <View style={[s.bubble, place.bubble]}>
        <Image source={bubble} contentFit="fill" style={StyleSheet.absoluteFill} />
        <Text style={s.text}>
          你已经学习了{'\n'}
          {halfHours > 1 && <Span count={Math.floor(halfHours / 2)} unit="个小时" />}
          {halfHours % 2 === 1 && <Span count={30} unit="分钟" />}
          {'\n'}眼睛太累了，让它休息一会吧
        </Text>
      </View>
      <PillButton text="我知道了" onPress={onDismiss} style={[s.button, place.button]} />
    </View>
  )
}

const s = sheet({
  layer: { position: 'absolute', top: 0, left: 0, zIndex: 100, backgroundColor: 'rgba(0,0,0,0.8)' },
  illustration: { position: 'absolute', width: 266, height: 258 },
  fox: { position: 'absolute', left: 17, top: -12 },
  bubble: { position: 'absolute', width: 540, height: 244, padding: 32 },
  text: { fontSize: 32, lineHeight: 48, fontWeight: '600', color: colors.white },
  number: { color: '#FFD609' },
  button: { position: 'absolute', width: 320 },
})

/**
 * The button is 320 wide, so a right offset of 215 centres it in a width of 750 units, and 415 in
 * one of 1150.
 */
const portrait = {
  layer: WHOLE_SCREEN,
  ...sheet({
    illustration: { bottom: 400, right: 48 },
    bubble: { bottom: 670, right: 48 },
    button: { bottom: 180, right: hd(215, 415) },
  }),
}

/**
 * Width and height are swapped because the device's measures are those of an upright phone. The
 * layer and button use real lengths and so stay out of `sheet`. Subtracting `scaleSize(160)`, half
 * the button's width, from half the long side centres the button: at scale 1 and a length of 1600,
 * 640 remains on both sides.
 */
const landscape = {
  layer: { width: DEVICE_REAL_HEIGHT, height: DEVICE_WIDTH },
  ...sheet({
    illustration: { bottom: 180, right: 248 },
    bubble: { bottom: 450, right: 248 },
  }),
  button: { bottom: scaleSize(60), right: DEVICE_REAL_HEIGHT / 2 - scaleSize(160) },
}
