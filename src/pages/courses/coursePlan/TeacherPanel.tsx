import teacher from '@lobehub/fluent-emoji-3d/assets/1f469-200d-1f3eb.webp'
import { Image } from 'expo-image'
import { Pressable, Text, View } from 'react-native'
import { ServerImage } from '@/components/ui/ServerImage'
import { settings } from '@/core/settings'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

const BENEFITS = ['专属学习规划', '老师在线答疑', '免费学习资料']

/** The customer service's QR code, and what a parent gets there. */
export const TeacherPanel = ({ onPress }: { onPress: () => void }) => (
  <View style={[s.panel, gradient('#78CEFF, #00A2FF')]}>
    <View style={[s.dot, s.blue]} />
    <View style={[s.dot, s.yellow]} />
    <View style={[s.dot, s.green]} />
    <Pressable
      role="button"
      aria-label="添加老师"
      onPress={() => onPress()}
      style={({ pressed }) => [s.card, pressed && s.pressed]}
    >
      <View style={s.codeBox}>
        <ServerImage source={settings.customerServiceQr} style={s.code} />
        <Text style={s.entry}>点击进入</Text>
      </View>
      <View style={s.benefits}>
        {BENEFITS.map((benefit) => (
          <Text key={benefit} style={s.benefit}>
            {benefit}
          </Text>
        ))}
      </View>
    </Pressable>
    <View style={s.teacherBox}>
      <Image source={teacher} style={s.teacher} />
    </View>
  </View>
)

const s = sheet({
  panel: { height: hd(274, 420), padding: 20, borderRadius: 40, overflow: 'hidden' },
  dot: { position: 'absolute', borderRadius: 100 },
  blue: { left: -40, bottom: -40, width: 140, height: 140, backgroundColor: '#0077E6' },
  yellow: { top: -40, right: -30, width: 130, height: 130, backgroundColor: colors.reward },
  green: { top: -30, left: 138, width: 80, height: 80, backgroundColor: '#3DDC97' },
  card: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: hd(36, 80),
    paddingLeft: hd(36, 80),
    borderRadius: 40,
    backgroundColor: 'rgba(255, 255, 255, 0.88)',
  },
  pressed: { opacity: 0.8 },
  codeBox: { alignItems: 'center', gap: 8 },
  code: { width: hd(128, 240), height: hd(128, 240), borderRadius: 8 },
  entry: {
    paddingHorizontal: 16,
    borderRadius: 21,
    overflow: 'hidden',
    fontSize: 24,
    lineHeight: 42,
    color: colors.white,
    backgroundColor: '#0077CC',
  },
  benefits: { gap: hd(12, 28) },
  benefit: { fontSize: hd(30, 42), fontWeight: 'bold', color: '#0B4A75' },
  teacherBox: { position: 'absolute', right: hd(12, 60), bottom: -12, pointerEvents: 'none' },
  teacher: { width: hd(196, 320), height: hd(196, 320) },
})
