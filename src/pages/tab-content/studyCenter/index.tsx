import books from '@lobehub/fluent-emoji-3d/assets/1f4da.webp'
import fire from '@lobehub/fluent-emoji-3d/assets/1f525.webp'
import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { ActivityIndicator, ScrollView, Text, View } from 'react-native'
import { useSensorsEnterPageTab } from '@/analytics/pageHooks'
import { PillButton } from '@/components/ui/controls/PillButton'
import { LoadRow } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { Mascot } from '@/components/ui/Mascot'
import { validPacks } from '@/core/learning/coursePacks'
import { entryNavigateFn, setParams, type TabKey } from '@/core/navigation'
import { goLogin } from '@/core/session/goLogin'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { BoughtCard, RecommendedCard } from './cards'
import { recommendedFor } from './rules'
import { useStudyCenter } from './useStudyCenter'
import { WeChatRows } from './WeChatRows'

const chooseCourse = () => entryNavigateFn('coursePackList', { setParams }, { 来源: '学习中心' })

/** The user's courses, and topic courses for its grade. Without `activePageKey` it stands alone, with a back arrow. */
export default function StudyCenterPage({ activePageKey }: { activePageKey?: TabKey }) {
  const { bought, topics, term, isLogin, hasLoaded } = useStudyCenter(activePageKey)
  useSensorsEnterPageTab(activePageKey ?? '', 'studyCenter', 'py_ENTER', { page_name: '学习中心页' }, !hasLoaded)

  const mine = bought.data && validPacks(bought.data)
  const recommended = topics.data && recommendedFor(topics.data, term)
  const hasContent = hasLoaded || Boolean(mine?.length || recommended?.length)

  return (
    <Screen
      header={{ title: '学习中心', isCenter: true, isBackButton: activePageKey === undefined }}
      backgroundColor={colors.page}
      backdrop={<View style={[s.sky, gradient(`#CDEBFF, ${colors.page}`)]} />}
    >
      {!isLogin && (
        <View style={s.content}>
          <SectionTitle icon={books} text="我的课程" color={colors.text} />
          <EmptyCard title="还没有登录" text="登录后就能看到你的课程啦～">
            <PillButton text="去登录" fontSize={28} onPress={() => goLogin('学习中心')} style={s.action} />
          </EmptyCard>
        </View>
      )}
      {isLogin && !hasContent && (
        <ActivityIndicator accessibilityLabel="加载中" color={colors.primary} style={s.spinner} />
      )}
      {isLogin && hasContent && (
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.content}>
          <SectionTitle icon={books} text="我的课程" color={colors.text} />
          <WeChatRows />
          {!mine && <LoadRow isLoading={bought.isFetching} onRetry={bought.reload} />}
          {mine?.map((pack, at) => (
            <BoughtCard key={at} pack={pack} />
          ))}
          {mine?.length === 0 && (
            <EmptyCard title="暂无已报课程" text="快去挑一个学起来～">
              <PillButton text="去选课" fontSize={28} onPress={chooseCourse} style={s.action} />
            </EmptyCard>
          )}

          <SectionTitle icon={fire} text="大家都在学" color="#E5402E" />
          {!recommended && <LoadRow isLoading={topics.isFetching} onRetry={topics.reload} />}
          {recommended?.map((pack, at) => (
            <RecommendedCard key={at} pack={pack} />
          ))}
          {recommended?.length === 0 && <EmptyCard title="暂无可报课程" text="更多精品课程即将上线敬请期待～" />}
        </ScrollView>
      )}
    </Screen>
  )
}

const SectionTitle = ({ icon, text, color }: { icon: number; text: string; color: string }) => (
  <View style={s.sectionTitle}>
    <Image source={icon} style={s.icon} />
    <Text role="heading" style={[s.title, { color }]}>
      {text}
    </Text>
  </View>
)

const EmptyCard = ({ title, text, children }: { title: string; text: string; children?: ReactNode }) => (
  <View style={s.empty}>
    <Mascot mood="thinking" size={hd(160, 252)} />
    <View style={s.emptyWords}>
      <Text style={s.emptyTitle}>{title}</Text>
      <Text style={s.emptyText}>{text}</Text>
      {children}
    </View>
  </View>
)

const s = sheet({
  sky: { height: 560 },
  spinner: { marginTop: 240 },
  content: { gap: hd(24, 32), paddingBottom: 500, paddingHorizontal: SIDE_SPACE },
  sectionTitle: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 16 },
  icon: { width: 48, height: 48 },
  title: { fontSize: hd(34, 40), fontWeight: 'bold' },
  empty: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 40,
    padding: 36,
    borderRadius: 48,
    backgroundColor: colors.card,
  },
  emptyWords: { flex: 1, gap: 8 },
  emptyTitle: { fontSize: hd(30, 36), fontWeight: 'bold', color: colors.text },
  emptyText: { fontSize: hd(24, 28), color: colors.textSecondary },
  action: { width: 200, height: 64, marginTop: 8 },
})
