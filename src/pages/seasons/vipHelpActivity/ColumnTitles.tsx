import crown from '@lobehub/fluent-emoji-3d/assets/1f451.webp'
import { Image } from 'expo-image'
import { Pressable, Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

/** Without `onActivate`, the VIP title offers nothing. */
export const ColumnTitles = ({ onActivate }: { onActivate?: () => void }) => (
  <View style={s.row}>
    <View style={[s.title, s.basic]}>
      <Text style={s.text}>基础奖励</Text>
    </View>
    <Pressable
      role="button"
      disabled={!onActivate}
      onPress={onActivate}
      style={[s.title, s.vip, gradient('#FFF3C9, #FFD470')]}
    >
      <Image source={crown} style={s.crown} />
      <Text style={[s.text, s.vipText]}>年卡专属</Text>
      {onActivate && <Text style={s.activate}>{'去激活>>'}</Text>}
    </Pressable>
  </View>
)

const s = sheet({
  row: { flexDirection: 'row', height: 88 },
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10 },
  basic: { width: '43%', backgroundColor: colors.white },
  vip: { flex: 1 },
  crown: { width: 48, height: 48 },
  text: { fontSize: 32, fontWeight: 'bold', color: '#5038CE' },
  vipText: { color: '#7A4300' },
  activate: { fontSize: 26, fontWeight: 'bold', color: '#D12F00' },
})
