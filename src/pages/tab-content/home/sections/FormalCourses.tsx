import fire from '@lobehub/fluent-emoji-3d/assets/1f525.webp'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { PlayBadge } from '@/components/ui/PlayBadge'
import { openCoursePack } from '@/core/learning/openCoursePack'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { switchNumUnit } from '@/core/utils/format'
import { gradient } from '@/platform/gradient'
import { useHomeData } from '../data'
import type { FormalCourse } from '../rules'
import { Duration } from './Duration'
import { TitledSection } from './Section'
import { ServerPicture } from './ServerPicture'
import { Touchable } from './Touchable'

export function FormalCourses() {
  const packs = useHomeData('formalCourses')
  if (!packs?.length) return null
  return (
    <TitledSection icon={fire} title="大家都在学" isHot onMore={() => navigate('coursePackList', { 来源: '首页' })}>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={s.row}>
        {packs.map((pack, at) => (
          <CourseCard key={pack.course_pack_id ?? at} pack={pack} />
        ))}
      </ScrollView>
    </TitledSection>
  )
}

const CourseCard = ({ pack }: { pack: FormalCourse }) => (
  <Touchable onPress={() => openCoursePack(pack, '首页-大家都在学')} style={[s.frame, gradient('#FFC56B, #FF8A3D')]}>
    <View style={s.card}>
      <ServerPicture source={pack.cover_img || pack.url} style={s.cover}>
        <View style={[StyleSheet.absoluteFill, gradient('rgba(0, 0, 0, 0) 50%, rgba(0, 0, 0, 0.55)')]} />
        <PlayBadge />
        {!!pack.time && <Duration text={pack.time} style={s.time} />}
      </ServerPicture>
      <View style={s.about}>
        <Text numberOfLines={2} style={s.name}>
          {pack.course_pack_name}
        </Text>
        <Text numberOfLines={2} style={s.desc}>
          {pack.course_pack_desc}
        </Text>
        <View style={s.foot}>
          {!!pack.students_number && <Text style={s.learners}>{switchNumUnit(pack.students_number)}人在学</Text>}
          <View style={[s.go, gradient('#FFB769, #FF6E0D')]}>
            <Text style={s.bold}>GO</Text>
          </View>
        </View>
      </View>
    </View>
    <View aria-hidden style={[s.ribbon, gradient('#FF7A45, #F04A2B')]}>
      <Text numberOfLines={1} style={s.bold}>
        {pack.course_pack_name}
      </Text>
    </View>
  </Touchable>
)

const s = sheet({
  row: { gap: 16, paddingTop: 20, paddingHorizontal: 28 },
  frame: { width: 628, height: 268, alignItems: 'center', justifyContent: 'center', borderRadius: 32 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 18,
    width: 610,
    height: 250,
    paddingTop: 16,
    paddingHorizontal: 18,
    borderRadius: 24,
    backgroundColor: colors.card,
  },
  cover: { width: 302, height: 180, borderRadius: 16 },
  time: { position: 'absolute', right: 12, bottom: 8 },
  about: { flex: 1, minHeight: 180, justifyContent: 'space-between' },
  name: { fontSize: 28, lineHeight: 38, fontWeight: 'bold', color: colors.text },
  desc: { fontSize: 24, lineHeight: 32, color: colors.textSecondary },
  foot: { flexDirection: 'row', alignItems: 'center' },
  learners: { fontSize: 24, color: '#D9560B' },
  go: { width: 84, height: 46, marginLeft: 'auto', alignItems: 'center', justifyContent: 'center', borderRadius: 23 },
  ribbon: {
    position: 'absolute',
    top: -20,
    minWidth: 160,
    maxWidth: 610,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 36,
    borderRadius: 12,
    borderBottomLeftRadius: 28,
    borderBottomRightRadius: 28,
  },
  bold: { fontSize: 26, fontWeight: 'bold', color: colors.white },
})
