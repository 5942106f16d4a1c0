import books from '@lobehub/fluent-emoji-3d/assets/1f4da.webp'
import ChevronRight from 'lucide-react-native/icons/chevron-right'
import { ScrollView, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { useSensorsEnterPage, useZhugeEnterPage } from '@/analytics/pageHooks'
import { CoursePackCover } from '@/components/ui/CoursePackCover'
import { LineIcon } from '@/components/ui/LineIcon'
import { LoadState } from '@/components/ui/layout/LoadState'
import { MeadowFooter } from '@/components/ui/layout/MeadowFooter'
import { Screen } from '@/components/ui/layout/Screen'
import type { CoursePack } from '@/core/api'
import { EXPIRED, packSize, typeList } from '@/core/learning/coursePacks'
import { openCoursePack } from '@/core/learning/openCoursePack'
import { ToastCustom } from '@/core/ports/toast'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { useBoughtPacks } from './boughtPacks'
import { PackCard, PackTitle } from './PackCard'

function open(pack: CoursePack) {
  const { course_pack_type = 0, course_pack_id, course_pack_name } = pack
  track('我的课程页_功能点击', { 按钮名称: '查看课程', 课包: `${typeList[course_pack_type] ?? ''}${course_pack_id}` })
  if (pack.course_pack_status === EXPIRED) return void ToastCustom('该课包已过有效期', 2000)
  const name = course_pack_type === 1 ? { course_name: course_pack_name } : { course_pack_name }
  openCoursePack(pack, '我的课程', { ...name, is_join: true })
}

/** Every course pack that the user has bought, expired ones too. */
export default function MyAdvanceClassPage() {
  const request = useBoughtPacks()
  useZhugeEnterPage('我的课程页_进入页面')
  useSensorsEnterPage('py_ENTER', { page_name: '我的课程页' })

  return (
    <Screen header={{ title: '我的课程', isCenter: true }} edges={['top']} style={s.body}>
      <LoadState request={request} empty="您还没有购买过课程喔~">
        {(packs) => (
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.list}>
            {packs.map((pack, at) => (
              <PackCard key={at} onPress={() => open(pack)}>
                <CoursePackCover pack={pack} style={s.cover} />
                <View style={s.about}>
                  <PackTitle pack={pack} />
                  <Text style={s.count}>{packSize(pack)}</Text>
                </View>
                <LineIcon of={ChevronRight} size={36} color="#D9D9D9" />
              </PackCard>
            ))}
            <MeadowFooter object={books} minHeight={140} />
          </ScrollView>
        )}
      </LoadState>
    </Screen>
  )
}

const s = sheet({
  body: { backgroundColor: '#F7F7F9' },
  list: { flexGrow: 1, gap: 40, paddingTop: 40, paddingHorizontal: SIDE_SPACE },
  cover: { width: hd(176, 280), height: hd(116, 180) },
  about: { flex: 1, gap: 8 },
  count: { fontSize: 24, color: colors.textSecondary },
})
