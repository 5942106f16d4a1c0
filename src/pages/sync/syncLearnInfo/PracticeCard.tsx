/*
 * Draws the card that starts a part's practice, with the part's name, its question counts and a
 * button-like label.
 */
import notes from '@lobehub/fluent-emoji-3d/assets/1f4dd.webp'
import { Image } from 'expo-image'
import { Pressable, Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import type { LoadedPart } from '../partContent'

/**
 * The whole card takes the press; the blue pill is a plain view. Its wording depends on
 * `finish_num`, not on the counts: with 0 finished rounds it invites to practise, from 1 on to
 * practise again, whatever `timu_oknum` says.
 */
export const PracticeCard = ({ part, onPress }: { part: LoadedPart; onPress: () => void }) => (
  <Pressable role="button" onPress={onPress} style={[s.card, gradient('90deg, #D9F1FF, #F2FAFF')]}>
    <Image source={notes} style={s.picture} />
    <View style={s.words}>
      <Text numberOfLines={2} style={s.name}>
        {part.name}
      </Text>
      <Text style={s.count}>
        {part.timu_oknum}/{part.timu_num}道
      </Text>
    </View>
    <View style={[s.button, gradient('#3FC1FF, #0090F0')]}>
      <Text style={s.label}>{part.finish_num > 0 ? '再次练习' : '去练习'}</Text>
    </View>
  </Pressable>
)

/**
 * `words` takes the width left between the fixed picture and button, so a long name wraps instead
 * of pushing them out.
 */
const s = sheet({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    padding: 32,
    borderRadius: 32,
    boxShadow: '0 3px 10px #00A2FF33',
  },
  picture: { width: 104, height: 104 },
  words: { flex: 1, gap: 8 },
  name: { fontSize: 32, fontWeight: 'bold', color: colors.text },
  count: { fontSize: 26, color: colors.textSecondary },
  button: { alignItems: 'center', justifyContent: 'center', width: 188, height: 80, borderRadius: 40 },
  label: { fontSize: 30, fontWeight: 'bold', color: colors.white },
})
