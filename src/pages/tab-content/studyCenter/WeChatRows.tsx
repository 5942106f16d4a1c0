import teacher from '@lobehub/fluent-emoji-3d/assets/1f469-200d-1f3eb.webp'
import bell from '@lobehub/fluent-emoji-3d/assets/1f514.webp'
import { Image } from 'expo-image'
import ChevronRight from 'lucide-react-native/icons/chevron-right'
import { Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { COURSE_SERVICE_PATH, goWXMiniProgram } from '@/core/weChat'

const rows = [
  { icon: teacher, text: '添加专属老师微信', path: COURSE_SERVICE_PATH },
  { icon: bell, text: '获取上课通知及学习报告', path: 'pages/officialAccount/officialAccount' },
]

export const WeChatRows = () => (
  <View style={s.panel}>
    {rows.map(({ icon, text, path }, at) => (
      <Pressable
        key={path}
        role="button"
        onPress={() => goWXMiniProgram(path).catch(() => {})}
        style={({ pressed }) => [s.row, at > 0 && s.divided, pressed && s.pressed]}
      >
        <Image source={icon} style={s.icon} />
        <Text style={s.text}>{text}</Text>
        <LineIcon of={ChevronRight} size={36} color={colors.textHint} />
      </Pressable>
    ))}
  </View>
)

const s = sheet({
  panel: { paddingHorizontal: 28, borderRadius: 40, backgroundColor: colors.card },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, height: hd(96, 128) },
  divided: { borderTopWidth: 1, borderTopColor: colors.greyPale },
  pressed: { opacity: 0.7 },
  icon: { width: hd(52, 68), height: hd(52, 68) },
  text: { flex: 1, fontSize: hd(28, 32), color: colors.text },
})
