import { Text, View } from 'react-native'
import { sensorsTrack } from '@/analytics/sensors'
import { CoursePackCover } from '@/components/ui/CoursePackCover'
import { TextTag } from '@/components/ui/controls/TextTag'
import { ServerImage } from '@/components/ui/ServerImage'
import type { CoursePack } from '@/core/api'
import { openCoursePack } from '@/core/learning/openCoursePack'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { listOf, numberOf } from '@/core/utils/safe'
import { tagColor } from '@/pages/courses/lessonRules'
import { PackCard, PackTitle } from '@/pages/courses/PackCard'
import { gradient } from '@/platform/gradient'
import { clickOn, type RecommendedPack } from './rules'

const RED = '#FF5252'
const LABEL = '学习中心'

export function BoughtCard({ pack }: { pack: CoursePack }) {
  const open = () => {
    sensorsTrack('py_CLICK', clickOn(pack, '学习中心页_查看我的专题'))
    openCoursePack(pack, LABEL)
  }
  return (
    <PackCard onPress={open}>
      <View style={s.cover}>
        <CoursePackCover pack={pack} style={s.fill} />
        <Text style={[s.today, pack.is_study_today && s.studied]}>
          {pack.is_study_today ? '今日已学习' : '今日未学习'}
        </Text>
      </View>
      <View style={s.about}>
        <PackTitle pack={pack} />
        {!!pack.validity && <Text style={s.note}>有效期至{pack.validity}</Text>}
        <View style={s.foot}>
          <TextTag text={`共${numberOf(pack.video_num)}节课`} color={RED} />
          <View style={[s.action, gradient('#3DBBFF, #0090F0')]}>
            <Text style={s.actionText}>去学习</Text>
          </View>
        </View>
      </View>
    </PackCard>
  )
}

export function RecommendedCard({ pack }: { pack: RecommendedPack }) {
  const open = () => {
    const [first] = listOf(pack.rcds)
    sensorsTrack('py_CLICK', {
      ...clickOn(pack, '学习中心页_查看推荐专题'),
      ...(first && { special_name: first.course_name }),
    })
    openCoursePack(pack, LABEL)
  }
  return (
    <PackCard onPress={open}>
      <View style={[s.cover, gradient('#BFE8FF, #5CC2FF')]}>
        {!!pack.shop_img && <ServerImage source={pack.shop_img} style={s.fill} />}
      </View>
      <View style={s.about}>
        <Text numberOfLines={1} style={s.name}>
          {pack.course_pack_name}
        </Text>
        <View style={s.tags}>
          <TextTag text={`${numberOf(pack.video_num)}集`} color={RED} />
          {pack.tags.map((tag, at) => (
            <TextTag key={at} text={tag.name} color={tagColor(tag)} />
          ))}
        </View>
        <View style={s.foot}>
          <Text style={s.note}>{numberOf(pack.students_number)}人已报名</Text>
          <View style={[s.action, s.outlined]}>
            <Text style={[s.actionText, s.outlinedText]}>前往学习</Text>
          </View>
        </View>
      </View>
    </PackCard>
  )
}

const s = sheet({
  cover: { width: hd(216, 476), height: hd(168, 280), borderRadius: 28, overflow: 'hidden' },
  fill: { flex: 1 },
  today: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    fontSize: 22,
    lineHeight: 38,
    color: colors.white,
    textAlign: 'center',
    backgroundColor: 'rgba(80, 84, 96, 0.8)',
  },
  studied: { backgroundColor: '#149A4B' },
  about: { flex: 1, alignSelf: 'stretch', justifyContent: 'space-between', gap: 10, padding: hd(0, 16) },
  name: { fontSize: hd(30, 36), fontWeight: 'bold', color: colors.text },
  note: { fontSize: hd(24, 28), color: colors.textSecondary },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  action: { alignItems: 'center', justifyContent: 'center', width: hd(148, 200), height: hd(56, 68), borderRadius: 34 },
  actionText: { fontSize: 26, fontWeight: 'bold', color: colors.white },
  outlined: { borderWidth: 2, borderColor: colors.primary },
  outlinedText: { color: '#0080D0' },
})
