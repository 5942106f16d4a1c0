import cap from '@lobehub/fluent-emoji-3d/assets/1f393.webp'
import { Image } from 'expo-image'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ServerImage } from '@/components/ui/ServerImage'
import type { TrialCourseEntry } from '@/core/api'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { textOf } from '@/core/utils/safe'
import { gradient } from '@/platform/gradient'

/** The trial course on offer. Until it has loaded, only the fixed parts and a general name show. */
export const TrialOfferCard = ({ course, onPress }: { course?: TrialCourseEntry; onPress: () => void }) => (
  <Pressable
    role="button"
    onPress={() => onPress()}
    style={({ pressed }) => [s.card, gradient('120deg, #FFFFFF 45%, #FFF1DC'), pressed && s.pressed]}
  >
    <View style={[s.icon, gradient('#FFE9A8, #FFC94D')]}>
      <Image source={cap} style={s.cap} />
      {!!course?.pic_url && <ServerImage source={course.pic_url} style={StyleSheet.absoluteFill} />}
    </View>
    <View style={s.about}>
      <View style={s.line}>
        {!!course?.label && <Text style={s.label}>{textOf(course.label)}</Text>}
        <Text numberOfLines={1} style={s.name}>
          {textOf(course?.course_name) || '体验课'}
        </Text>
      </View>
      <Text numberOfLines={1} style={s.note}>
        {textOf(course?.btn_bottom_txt)}
      </Text>
      <View style={s.line}>
        <Text numberOfLines={2} style={s.message}>
          {textOf(course?.key_msg)}
        </Text>
        <View style={[s.pill, gradient('90deg, #FF9446, #FF4E4E')]}>
          <Text style={s.pillText}>立即领取</Text>
        </View>
      </View>
    </View>
  </Pressable>
)

const s = sheet({
  card: { flexDirection: 'row', alignItems: 'center', gap: 20, minHeight: hd(208, 300), padding: 24, borderRadius: 40 },
  pressed: { opacity: 0.7 },
  icon: {
    alignItems: 'center',
    justifyContent: 'center',
    width: hd(130, 240),
    height: hd(130, 240),
    borderRadius: 24,
    overflow: 'hidden',
  },
  cap: { width: '70%', height: '70%' },
  about: { flex: 1, gap: hd(6, 20) },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  label: {
    paddingHorizontal: 8,
    borderRadius: 8,
    overflow: 'hidden',
    fontSize: 20,
    lineHeight: 32,
    color: colors.white,
    backgroundColor: '#FF9446',
  },
  name: { flex: 1, fontSize: hd(30, 38), fontWeight: 'bold', color: colors.text },
  note: { fontSize: 24, color: colors.textSecondary },
  message: { flex: 1, fontSize: 28, lineHeight: 36, fontWeight: 'bold', color: '#FF4E4E' },
  pill: { alignItems: 'center', justifyContent: 'center', width: hd(128, 200), height: hd(46, 68), borderRadius: 34 },
  pillText: { fontSize: hd(24, 30), fontWeight: 'bold', color: colors.white },
})
