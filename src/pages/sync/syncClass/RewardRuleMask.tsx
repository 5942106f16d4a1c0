/*
 * Explains in a dialog how medals are earned and turned into stars. The content is fixed, and the
 * caller holds the visibility. A tap on the backdrop and a tap on the content both end in
 * `hideModal`.
 */
import target from '@lobehub/fluent-emoji-3d/assets/1f3af.webp'
import medal from '@lobehub/fluent-emoji-3d/assets/1f3c5.webp'
import star from '@lobehub/fluent-emoji-3d/assets/2b50.webp'
import { Image } from 'expo-image'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { LevelMedal } from '@/components/level-medal'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/**
 * The texts also serve as React keys, so they must stay distinct.
 */
const STEPS = [
  { picture: target, text: '每做完一组提分练习\n都会得到一个评级' },
  { picture: medal, text: '评级达到A-就有奖章\n评级越高，能换的星光越多' },
  { picture: star, text: '点击“领取”\n把奖章全部换成星光值' },
]

/**
 * The `Pressable` comes last so that it lies over the medals and steps and catches taps there, as
 * the hint promises. Moved further up, it would be covered by what follows it.
 */
export const RewardRuleMask = ({ isShow, hideModal }: { isShow: boolean; hideModal: () => void }) => (
  <ModalFrame isVisible={isShow} backgroundOpacity={1} onBackdropPress={hideModal}>
    <Text role="heading" style={s.title}>
      奖励规则
    </Text>
    <View style={s.medals}>
      {['S', 'A+', 'A', 'A-'].map((level) => (
        <LevelMedal key={level} level={level} size={120} />
      ))}
    </View>
    {STEPS.map(({ picture, text }) => (
      <View key={text} style={s.step}>
        <Image source={picture} style={s.picture} />
        <Text style={s.text}>{text}</Text>
      </View>
    ))}
    <Text style={s.hint}>点击任意位置关闭</Text>
    <Pressable role="button" aria-label="关闭" onPress={hideModal} style={StyleSheet.absoluteFill} />
  </ModalFrame>
)

/**
 * Of a step's 620 units, 56 go to padding, 88 to the picture and 24 to the gap, which leaves 452
 * for the text.
 */
const s = sheet({
  title: { fontSize: 48, fontWeight: 'bold', color: colors.reward },
  medals: { flexDirection: 'row', gap: 28, marginTop: 48, marginBottom: 32 },
  step: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 24,
    width: 620,
    marginTop: 24,
    padding: 28,
    borderRadius: 28,
    backgroundColor: '#2E3354',
  },
  picture: { width: 88, height: 88 },
  text: { flex: 1, fontSize: 30, lineHeight: 44, color: colors.white },
  hint: { marginTop: 48, fontSize: 26, color: colors.white },
})
