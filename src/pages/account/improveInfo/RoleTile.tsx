import { Image } from 'expo-image'
import { Pressable, Text, View } from 'react-native'
import badge from '@/components/improve-info/assets/tip.svg'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

type Props = { text: string; picture: number; tip?: string; isChosen: boolean; onPress: () => void }

export const RoleTile = ({ text, picture, tip, isChosen, onPress }: Props) => (
  <Pressable
    role="radio"
    aria-label={text}
    aria-checked={isChosen}
    onPress={onPress}
    style={({ pressed }) => [s.tile, isChosen && s.chosen, pressed && s.pressed]}
  >
    <Image source={picture} style={s.picture} />
    <Text style={[s.text, isChosen && s.chosenText]}>{text}</Text>
    {tip && (
      <View style={s.tip}>
        <Image source={badge} style={s.badge} />
        <Text style={s.tipText}>{tip}</Text>
      </View>
    )}
  </Pressable>
)

const s = sheet({
  tile: {
    flexDirection: 'row',
    gap: 16,
    width: 280,
    height: 120,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 32,
    backgroundColor: colors.white,
  },
  chosen: { backgroundColor: colors.primary },
  pressed: { opacity: 0.7 },
  picture: { width: 72, height: 72 },
  text: { fontSize: hd(34, 42), color: '#777777' },
  chosenText: { fontWeight: 'bold', color: colors.white },
  tip: { position: 'absolute', top: -60, left: 0, width: 280, height: 56, alignItems: 'center' },
  badge: { position: 'absolute', width: 280, height: 56 },
  tipText: { fontSize: 22, lineHeight: 46, fontWeight: '600', color: colors.white },
})
