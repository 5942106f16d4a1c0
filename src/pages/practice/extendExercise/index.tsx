import brain from '@lobehub/fluent-emoji-3d/assets/1f9e0.webp'
import puzzle from '@lobehub/fluent-emoji-3d/assets/1f9e9.webp'
import { Image } from 'expo-image'
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ExtendExciseDescModal } from '@/components/extendExciseDescModal'
import { TabSectionList } from '@/components/tab-section-list'
import { LoadState } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { ScrollTitleBarNew } from '@/components/ui/paging/ScrollTitleBarNew'
import type { TitleBarProps } from '@/components/ui/paging/SwipeTabPager'
import { knowledgeMapApi } from '@/core/api'
import { useCachedRequest } from '@/core/api/useRequest'
import { gradePosition, useBook } from '@/core/learning/useBook'
import { navigate } from '@/core/navigation'
import { goLogin } from '@/core/session/goLogin'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, LEFT_SPACE, SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { offerMembership, useIsMember } from '@/core/user/useIsMember'
import { gradient } from '@/platform/gradient'
import testReport03 from '../../assets/testReport03.svg'
import tag3 from '../../assets/unitlist/tag3.svg'
import { RestartReportModal, useRestartOrReport } from '../RestartReportModal'
import { useListTheme } from '../useListTheme'
import { ExerciseCard } from './ExerciseCard'
import { cardsOf, type Exercise, isLocked } from './rules'

function useExercises() {
  const position = gradePosition(useBook())
  const progress = useCachedRequest(knowledgeMapApi.getSemesterKnowledgeProgress, { ...position, practice_type: 1 })
  // A body without `data` is a failure, not an empty list.
  const record = progress.data?.data
  return { ...progress, data: record ? cardsOf(record.units) : undefined, hasFailed: !record }
}

export default function ExtendExercisePage() {
  const position = gradePosition(useBook())
  const isLogin = useAppSelector(selectIsLogin)
  const isMember = useIsMember()
  const { background } = useListTheme(testReport03)
  const [isExplaining, setIsExplaining] = useState(false)

  const request = useExercises()

  const start = ({ name, unitid }: Exercise) =>
    navigate('webContent', { zsd: name, ...position, practisetype: 1, unitid })
  const { ask, item, choice } = useRestartOrReport<Exercise>({
    restart: start,
    report: ({ name }) => navigate('unitPractiseReport', { title: name, practisetype: 1, reView: true }),
  })
  const restart = () => {
    choice.backPress()
    if (item) start(item)
  }
  const unlock = () =>
    isLogin ? offerMembership(() => navigate('payCenter', { 来源: '拓展提升' })) : goLogin('思维进阶上锁知识点')

  return (
    <Screen
      header={{
        title: '思维进阶',
        isCenter: true,
        right: (
          <Pressable role="button" onPress={() => setIsExplaining(true)} style={s.help}>
            <Text style={s.helpText}>学习说明</Text>
          </Pressable>
        ),
      }}
      backdrop={<Image source={background} contentPosition="top" style={StyleSheet.absoluteFill} />}
    >
      <Banner />
      <LoadState request={request} empty="暂无练习">
        {(cards) => (
          <TabSectionList
            verticlePadding={LEFT_SPACE}
            titleWidth={scaleSize(180)}
            barColor="transparent"
            titleList={cards.map(({ title }) => title)}
            Titlebar={UnitTitleBar}
          >
            {cards.map((card, index) => (
              <ExerciseCard
                key={`${card.unitid} ${card.name}`}
                exercise={card}
                isLocked={isLocked(index, isMember)}
                onStart={() => (card.isDone ? ask(card) : start(card))}
                onUnlock={unlock}
              />
            ))}
          </TabSectionList>
        )}
      </LoadState>
      <RestartReportModal {...choice} reStart={restart} firstBtnText={item?.restartText} />
      <ExtendExciseDescModal show={isExplaining} close={() => setIsExplaining(false)} />
    </Screen>
  )
}

function UnitTitleBar(props: TitleBarProps) {
  const { tabColors } = useListTheme(testReport03)
  const exercises = useExercises().data ?? []
  return (
    <ScrollTitleBarNew
      {...props}
      {...tabColors}
      tagImage={tag3}
      barHeight={scaleSize(hd(116, 124))}
      unitNameList={exercises.map(({ unitLabel }) => unitLabel)}
    />
  )
}

const Banner = () => (
  <View style={[s.banner, gradient('100deg, #7B61FF, #4F8BFF')]}>
    <View style={s.words}>
      <Text style={s.slogan}>思维进阶附加题</Text>
      <Text style={s.hint}>拿下考试最后一道题</Text>
    </View>
    <Image source={puzzle} style={s.puzzle} />
    <Image source={brain} style={s.brain} />
  </View>
)

const s = sheet({
  help: { paddingVertical: 20, paddingLeft: 20 },
  helpText: { fontSize: 28, fontWeight: 'bold', color: '#5A48C8' },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: hd(130, 236),
    marginHorizontal: SIDE_SPACE,
    marginBottom: 12,
    paddingHorizontal: hd(32, 64),
    borderRadius: 36,
    backgroundColor: '#6B66FF',
  },
  words: { flex: 1 },
  slogan: { fontSize: hd(36, 56), fontWeight: 'bold', color: colors.white },
  hint: { fontSize: hd(24, 32), color: colors.white },
  puzzle: { width: hd(64, 116), height: hd(64, 116) },
  brain: { width: hd(104, 188), height: hd(104, 188) },
})
