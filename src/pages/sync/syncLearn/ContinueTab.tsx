import pin from '@lobehub/fluent-emoji-3d/assets/1f4cd.webp'
import { Image } from 'expo-image'
import { Pressable, Text } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/** Floats at the right edge, and brings the part that was studied last into view. */
export const ContinueTab = ({ onPress }: { onPress: () => void }) => (
  <Pressable role="button" aria-label="回到上次学习处" onPress={onPress} style={s.tab}>
    <Image source={pin} style={s.pin} />
    <Text style={s.text}>{'继续\n学习'}</Text>
  </Pressable>
)

const s = sheet({
  tab: {
    position: 'absolute',
    top: 8,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    height: 84,
    paddingHorizontal: 16,
    borderTopLeftRadius: 42,
    borderBottomLeftRadius: 42,
    backgroundColor: '#33415ACC',
  },
  pin: { width: 48, height: 48 },
  text: { fontSize: 24, lineHeight: 30, fontWeight: 'bold', color: colors.white },
})
