/*
 * Turns the recommended course packs into posters for `PosterGrid`, which does the layout and the
 * exposure reports. Missing and empty data both give no section, so there are no placeholders
 * while loading. "查看更多" and the posters each report their click before they navigate.
 */
import fire from '@lobehub/fluent-emoji-3d/assets/1f525.webp'
import { View } from 'react-native'
import { TextTag } from '@/components/ui/controls/TextTag'
import type { CoursePack } from '@/core/api'
import { navigate } from '@/core/navigation'
import { sheet } from '@/core/style/sheet'
import { switchNumUnit } from '@/core/utils/format'
import { listOf } from '@/core/utils/safe'
import { reportHomeClick } from '../click'
import { useHomeData } from '../data'
import { CODE } from '../rules'
import { PosterGrid } from './PosterGrid'
import { type SectionProps, TitledSection } from './Section'

/**
 * Keyed by tag type; other types fall back to #7070FF.
 */
const tagColors: Partial<Record<number, string>> = { 1: '#FFB914', 2: '#12E072' }

function openAll() {
  reportHomeClick('推荐位', '培优专题推荐_查看更多', '专题列表页')
  navigate('coursePackList', { 来源: '培优专题推荐_查看更多' })
}

function open({ course_pack_id, course_pack_name }: CoursePack) {
  // A pack without a name does nothing when pressed, and no click is reported.
  if (!course_pack_name) return
  reportHomeClick('推荐位', `培优专题推荐_${course_pack_name}`, '专题课详情页', course_pack_id)
  navigate('advanceClass2', { course_pack_id, 来源: '首页-趣味奥数推荐', 入口类型: '首页' })
}

/**
 * A cover falls back to `shop_img` when `cover_img` is missing or empty. Zero or unknown students
 * give no label, and the tags come from the pack's first course alone.
 */
export function TopicCourses({ exposure }: SectionProps) {
  const packs = useHomeData('topicCourses')
  if (!packs?.length) return null
  return (
    <TitledSection icon={fire} title="趣味奥数课程" isHot onMore={openAll}>
      <PosterGrid
        code={CODE.topicCourses}
        exposure={exposure}
        posters={packs.map((pack) => ({
          id: pack.course_pack_id,
          name: pack.course_pack_name,
          cover: pack.cover_img || pack.shop_img,
          percent: pack.study_percent,
          label: pack.students_number
            ? { text: `${switchNumUnit(pack.students_number)}人正在学`, side: 'right' }
            : undefined,
          footer: (
            <View style={s.tags}>
              {listOf(pack.courses?.[0]?.tags).map(({ name, type }, at) => (
                <TextTag key={at} text={name} color={tagColors[type] ?? '#7070FF'} />
              ))}
            </View>
          ),
          // Closes over the whole pack, since the grid calls the handler with a press event and no
          // pack.
          onPress: () => open(pack),
        }))}
      />
    </TitledSection>
  )
}

const s = sheet({ tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 6 } })
