import clapper from '@lobehub/fluent-emoji-3d/assets/1f3ac.webp'
import Play from 'lucide-react-native/icons/play'
import { LineIcon } from '@/components/ui/LineIcon'
import type { RecommendedVideo } from '@/core/api'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { switchNumUnit } from '@/core/utils/format'
import { textOf } from '@/core/utils/safe'
import { reportHomeClick } from '../click'
import { useHomeData } from '../data'
import { CODE } from '../rules'
import { PosterGrid } from './PosterGrid'
import { type SectionProps, TitledSection } from './Section'

function openAll() {
  // Analytics knows this button with the trailing blank.
  reportHomeClick('推荐位', '培优视频推荐_查看更多 ', '专题列表页')
  navigate('coursePackList', { 来源: '培优视频推荐_查看更多' })
}

function open({ id, name, course_id, course_pack_id, addition }: RecommendedVideo) {
  reportHomeClick('推荐位', `培优视频推荐_${textOf(name)}`, '专题详情页', id, { course_id, ...addition })
  const label = '首页-热门培优视频'
  navigate('advanceClass2', { course_pack_id, currentVideoId: id, 来源: label, 入口类型: label })
}

const playIcon = <LineIcon of={Play} size={20} color={colors.white} fill={colors.white} />

export function CourseVideos({ exposure }: SectionProps) {
  const videos = useHomeData('courseVideos')
  if (!videos?.length) return null
  return (
    <TitledSection icon={clapper} title="热门培优视频" onMore={openAll}>
      <PosterGrid
        code={CODE.courseVideos}
        exposure={exposure}
        posters={videos.map((video) => ({
          id: video.id,
          name: video.name,
          cover: video.cover,
          percent: video.play_percentage,
          label: video.views_num
            ? { text: `${switchNumUnit(video.views_num)}次观看`, icon: playIcon, side: 'left' }
            : undefined,
          onPress: () => open(video),
        }))}
      />
    </TitledSection>
  )
}
