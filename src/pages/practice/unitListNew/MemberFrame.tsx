/*
 * Marks content as members-only with an outline and a corner tag. It fills its parent, so it goes
 * last inside the element it marks.
 */
import { Image } from 'expo-image'
import { StyleSheet, Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import lock from '@/pages/assets/unitlist/vipicon.svg'

/**
 * The last two digits are the alpha, 16 of 255, so the tint lets what lies behind shine through.
 */
export const MEMBER_BACKGROUND = '#7772E610'

/** Frame, padlock and VIP tag over members-only content. */
export const MemberFrame = () => (
  <View style={[StyleSheet.absoluteFill, s.frame]}>
    <View style={s.corner}>
      <Image source={lock} style={s.lock} />
      <Text style={s.tag}>VIP</Text>
    </View>
  </View>
)

/**
 * Without pointerEvents none, the frame would catch the presses meant for the row or card beneath
 * it.
 */
const s = sheet({
  frame: {
    borderWidth: 2,
    borderRadius: 24,
    borderColor: '#7772E6',
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  corner: {
    position: 'absolute',
    top: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingLeft: 12,
    borderBottomLeftRadius: 20,
    backgroundColor: '#DCDAFA',
  },
  tag: {
    paddingHorizontal: 14,
    borderBottomLeftRadius: 20,
    fontSize: 20,
    lineHeight: 34,
    fontWeight: 'bold',
    color: colors.white,
    backgroundColor: '#7772E6',
  },
  lock: { width: 28, height: 28 },
})
