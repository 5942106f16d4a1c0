/*
 * Draws the banner above the unit pager. An empty knowledgeName is the sign that nothing was
 * practised yet: the banner then shows only its plain background, without text or button.
 * Otherwise it names the unit and the point, and the button calls onLocate, which leaves the
 * scrolling to the owner.
 */
import { Image } from 'expo-image'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import location from '@/pages/assets/unitlist/location.svg'
import background from '@/pages/assets/unitlist/top-bg.svg'
import backgroundOfLast from '@/pages/assets/unitlist/top-bg2.svg'
import union from '@/pages/assets/unitlist/union.svg'
import { unitNameList } from './rules'

/**
 * Here unitid counts from 1, so 1 picks the first label and 12 the last. A number outside that
 * range finds no label and leaves the unit's text empty.
 */
type Props = { unitid: number; knowledgeName: string; onLocate: () => void }

/** Names the point that the child practised last, and leads to it. */
export const LastStudyBanner = ({ unitid, knowledgeName, onLocate }: Props) => (
  <View style={s.banner}>
    <Image source={knowledgeName ? backgroundOfLast : background} contentFit="cover" style={StyleSheet.absoluteFill} />
    {knowledgeName !== '' && (
      <>
        <Image source={union} style={s.union} />
        <View style={s.last}>
          <View style={s.line}>
            <Text style={s.tag}>上次做的</Text>
            <Text style={s.unit}>{unitNameList[unitid - 1]}</Text>
          </View>
          <Text numberOfLines={1} style={s.name}>
            {knowledgeName}
          </Text>
        </View>
        <Pressable role="button" onPress={onLocate} style={({ pressed }) => [s.button, pressed && s.pressed]}>
          <Image source={location} style={s.pin} />
          <Text style={s.buttonText}>定位到上次学习</Text>
        </Pressable>
      </>
    )}
  </View>
)

/**
 * The height is fixed, with or without a last point, so the pager below doesn't move when the name
 * arrives. The union picture has the banner's height and is rendered before the text and button,
 * which therefore lie above it. The text column takes the width that the button leaves, so a long
 * name is cut short instead of pushing the button out.
 */
const s = sheet({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    height: hd(145, 236),
    marginHorizontal: SIDE_SPACE,
    marginBottom: 12,
    paddingHorizontal: hd(28, 48),
    borderRadius: 28,
    overflow: 'hidden',
  },
  union: { position: 'absolute', right: hd(280, 360), bottom: 0, width: hd(200, 326), height: hd(145, 236) },
  last: { flex: 1, gap: hd(12, 20) },
  line: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  tag: {
    paddingHorizontal: 14,
    borderRadius: 18,
    overflow: 'hidden',
    fontSize: hd(20, 26),
    lineHeight: hd(36, 44),
    color: '#7A4B00',
    backgroundColor: colors.reward,
  },
  unit: { fontSize: hd(24, 30), color: colors.white },
  name: { fontSize: hd(32, 42), fontWeight: 'bold', color: colors.white },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: hd(64, 84),
    paddingHorizontal: hd(20, 32),
    borderRadius: 42,
    backgroundColor: colors.white,
  },
  pressed: { opacity: 0.7 },
  pin: { width: hd(32, 40), height: hd(32, 40) },
  buttonText: { fontSize: hd(24, 30), color: colors.primary },
})
