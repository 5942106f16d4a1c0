import { Image } from 'expo-image'
import { StyleSheet, Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import lock from '@/pages/assets/unitlist/vipicon.svg'

export const MEMBER_BACKGROUND = '#7772E610'

/** Frame and VIP tag over members-only content. */
export const MemberFrame = () => (
  <View style={[StyleSheet.absoluteFill, s.frame]}>
    <Text style={s.tag}>VIP</Text>
    <Image source={lock} style={s.lock} />
  </View>
)

const s = sheet({
  frame: {
    borderWidth: 2,
    borderRadius: 24,
    borderColor: '#7772E6',
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  tag: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: 14,
    borderBottomLeftRadius: 20,
    fontSize: 20,
    lineHeight: 34,
    fontWeight: 'bold',
    color: colors.white,
    backgroundColor: '#7772E6',
  },
  lock: { position: 'absolute', top: 4, right: 84, width: 36, height: 36 },
})
