/*
 * Stacks a light, a thumb, a text box and confetti near the top of a `ModalFrame`. It gives the
 * frame no entrance or exit, so the praise comes and goes at once, over the default backdrop.
 * Nothing here runs a timer: `show` alone decides.
 */
import zan from '@lobehub/fluent-emoji-3d/assets/1f44d.webp'
import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import confetti from './assets/confetti.svg'
import lightBg from './assets/light-bg.svg'

type Props = {
  show: boolean
  /** The whole term is complete, not only the unit. */
  isTerm: boolean
  /**
   * Handed to the frame as it is; without it, a tap on the backdrop does nothing.
   */
  onBcakdropPress?: () => void
}

/** Praises a child that has completed a part of its textbook. Its parent closes it after a moment. */
export const AchieveModal = ({ show, isTerm, onBcakdropPress }: Props) => (
  <ModalFrame isVisible={show} onBackdropPress={onBcakdropPress} style={s.frame}>
    <View style={s.praise}>
      <Image source={lightBg} style={s.light} />
      <Image source={zan} style={s.thumb} />
      <View style={s.box}>
        <Text role="heading" style={s.title}>
          真棒啊！
        </Text>
        <Text style={s.text}>你已完成了{isTerm ? '本学期' : '本单元'}全部知识点~</Text>
      </View>
      <Image source={confetti} style={s.confetti} />
    </View>
  </ModalFrame>
)

/**
 * The negative margin pulls the box up over the light: its top lies at 622 - 180 = 442. The thumb
 * ends at 66 + 416 = 482, so the box, drawn later, covers its lowest 40. Changing one of these
 * sizes shifts that overlap.
 */
const s = sheet({
  frame: { justifyContent: 'flex-start' },
  praise: { alignItems: 'center', marginTop: 140 },
  light: { width: 622, height: 622 },
  thumb: { position: 'absolute', top: 66, width: 416, height: 416 },
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 20,
    width: 654,
    height: 240,
    marginTop: -180,
    borderRadius: 48,
    backgroundColor: colors.white,
  },
  title: { fontSize: 44, fontWeight: 'bold', color: '#FF7315' },
  text: { fontSize: 32, color: colors.text },
  confetti: { position: 'absolute', bottom: -10, width: 576, height: 324 },
})
