/*
 * Congratulates the student and offers one button for the way on. The presence of `onNext` decides
 * three things together: the sentence, the button's label and what a press does. With it the
 * button runs the callback; without it the button opens the `newWrongNote` page. The page passes
 * `onNext` just when the part's data names a next part.
 */
import trophy from '@lobehub/fluent-emoji-3d/assets/1f3c6.webp'
import { Image } from 'expo-image'
import ArrowRight from 'lucide-react-native/icons/arrow-right'
import { Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { INDIGO_TEXT } from '../palette'

/** Every set of the part is done. Without `onNext` it was the last part. */
export const CompletionCard = ({ onNext }: { onNext?: () => void }) => (
  <View style={[s.card, gradient('120deg, #FFF6D6, #FFE3B8')]}>
    <Image source={trophy} style={s.trophy} />
    <View style={s.words}>
      <Text style={s.title}>高手！</Text>
      <Text style={s.text}>{onNext ? '本节练习已全部完成！' : '已完成全部练习！'}</Text>
      <Pressable role="button" onPress={onNext ?? (() => navigate('newWrongNote', {}))} style={s.button}>
        <Text style={s.label}>{onNext ? '下一节' : '错题本'}</Text>
        <LineIcon of={ArrowRight} size={32} strokeWidth={3} color={colors.white} />
      </Pressable>
    </View>
  </View>
)

/**
 * `words` takes the width left beside the 200-unit trophy, so the button stretches with it. The
 * button's radius of 42 is half its height of 84, which gives it round ends; keep that ratio when
 * the height changes.
 */
const s = sheet({
  card: { flexDirection: 'row', alignItems: 'center', gap: 32, padding: 32, borderRadius: 24 },
  trophy: { width: 200, height: 200 },
  words: { flex: 1, gap: 8 },
  title: { fontSize: 52, fontWeight: 'bold', color: '#C2500A' },
  text: { fontSize: 28, color: '#7A4A12' },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    height: 84,
    marginTop: 12,
    borderRadius: 42,
    backgroundColor: INDIGO_TEXT,
  },
  label: { fontSize: 32, fontWeight: 'bold', color: colors.white },
})
