import { useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { HeaderBar } from '@/components/HeaderBar'
import { MissingList } from '@/components/MissingList'
import { RestartReportModal, useRestartOrReport } from '@/components/RestartReportModal'
import { ScrollTitleBarNew } from '@/components/ScrollTitleBarNew'
import { StatusBarLayout } from '@/components/StatusBarLayout'
import { SwipeTabPager, type TitleBarProps } from '@/components/SwipeTabPager'
import { useVirtualBarHeight } from '@/components/systemBars'
import type { VideoInfo } from '@/core/api'
import { DEVICE_REAL_HEIGHT, STATUS_BAR_HEIGHT } from '@/core/deviceMetrics'
import { computeGradeAndUpdown } from '@/core/format'
import { navigate } from '@/core/navigation'
import { hd, scaleSize } from '@/core/scaling'
import { goLogin } from '@/core/session/goLogin'
import { sheet } from '@/core/sheet'
import {
  type KnowledgePoint,
  selectExpandListStatus,
  selectIsLogin,
  selectThemeType,
  selectUserInfo,
  setExpandListStatus,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { themeList } from '@/core/theme'
import { gradient } from '@/platform/gradient'
import { os } from '@/platform/os'
import { useTermProgress } from '../useTermProgress'
import { ChapterVideoSheet } from './ChapterVideoSheet'
import { LastStudyBanner } from './LastStudyBanner'
import { isExpanded, keepExpanded, scrollOffsetMap } from './memory'
import { chapterTitle, computeLocateOffset, findLastStudyPoint, unitNameList } from './rules'
import { UnitPage } from './UnitPage'
import { useUnits } from './useUnits'

const SOURCE = '课后检测'

const UnitTitles = (props: TitleBarProps) => (
  <ScrollTitleBarNew {...props} unitNameList={unitNameList} barHeight={scaleSize(hd(105, 116))} />
)

type Point = { point: KnowledgePoint; unitid: number }

export default function UnitListNewPage() {
  const dispatch = useAppDispatch()
  const { top } = useSafeAreaInsets()
  const softBar = useVirtualBarHeight() ?? 0
  const { term, publisher } = useAppSelector(selectUserInfo)
  const isLogin = useAppSelector(selectIsLogin)
  const isGuided = useAppSelector(selectExpandListStatus)
  const theme = themeList[useAppSelector(selectThemeType)]

  const { units, isLoading, isMember, retry } = useUnits()
  const [last, setLast] = useState({ unitid: 0, knowledgeName: '', semester: 0 })
  useTermProgress(setLast)
  const [activeUnit, setActiveUnit] = useState(0)
  const [located, setLocated] = useState({ unit: -1, times: 0 })
  const [videosOf, setVideosOf] = useState<{ unit: number; chapter: number }>()

  const practise = ({ point, unitid }: Point) =>
    navigate('webContent', {
      zsd: point.name,
      ...computeGradeAndUpdown(term),
      unitid,
      publisher,
      practisetype: 0,
    })
  const viewReport = ({ point, unitid }: Point) =>
    navigate(point.report_ver === 1 ? 'unitPractiseReport' : 'unitPractiseReportAB', {
      title: point.name,
      reView: true,
      unitid,
    })
  const { ask, choice } = useRestartOrReport({ restart: practise, report: viewReport })

  const unlock = () => (isLogin ? navigate('payCenter', { 来源: SOURCE }) : goLogin(SOURCE))

  const play = (video: VideoInfo) => {
    const { videoname, videourl, zsd_names, videonumber } = video
    navigate('videoContent', {
      videoname,
      videourl,
      zsd_names,
      sourcePage: SOURCE,
      videonumber,
      videoCurrentInfo: video,
    })
  }

  const locateLastStudy = () => {
    const index = last.unitid - 1
    const unit = units[index]
    if (!unit) return
    const place = findLastStudyPoint(unit, last.knowledgeName)
    const chapter = place && unit.chats[place.chapter]
    if (chapter) keepExpanded(unit, chapter, true)
    scrollOffsetMap[index] = scaleSize(computeLocateOffset(unit, place, (one) => isExpanded(unit, one)))
    setActiveUnit(index)
    // The unit's page begins anew, with its chapter expanded and its list at that place.
    setLocated({ unit: index, times: located.times + 1 })
  }

  const chapterOfVideos = videosOf && units[videosOf.unit]?.chats[videosOf.chapter]
  return (
    <StatusBarLayout translucent>
      <View style={[StyleSheet.absoluteFill, gradient('#FFFFFF, #F7F7F7 70%, #F9F9F9')]} />
      <View style={[s.page, { paddingTop: top }]}>
        <HeaderBar
          text="课后检测"
          isCenter
          isTheme
          showStar
          guideShow={isGuided}
          starHandle={() => dispatch(setExpandListStatus(false))}
        />
        <LastStudyBanner {...last} unitName={unitNameList[last.unitid - 1]} onLocate={locateLastStudy} />
        {units.length > 0 ? (
          <SwipeTabPager
            titleList={units.map(({ unitname }) => unitname)}
            activeIndex={activeUnit}
            onActiveChange={setActiveUnit}
            Titlebar={UnitTitles}
            titleWidth={scaleSize(180)}
            barColor="transparent"
            {...theme.styleTabBar}
            enableSwipe={os === 'android'}
            swipeThreshold={4}
          >
            {units.map((unit, index) => (
              <UnitPage
                key={`${unit.unitid} ${located.unit === index ? located.times : ''}`}
                unit={unit}
                index={index}
                height={DEVICE_REAL_HEIGHT - STATUS_BAR_HEIGHT - softBar - scaleSize(420)}
                isMember={isMember}
                lastName={last.knowledgeName}
                onPoint={(point) => {
                  const chosen = { point, unitid: unit.unitid }
                  if (point.max_score > 0) ask(chosen)
                  else practise(chosen)
                }}
                onLocked={unlock}
                onVideos={(chapter) => setVideosOf({ unit: index, chapter })}
              />
            ))}
          </SwipeTabPager>
        ) : isLoading ? (
          <View role="progressbar" aria-label="加载中" style={s.loading}>
            <ActivityIndicator size="small" color="#FFFFFF" />
          </View>
        ) : (
          <View style={s.missing}>
            <MissingList isLoading={false} onRetry={retry} />
          </View>
        )}
      </View>
      {videosOf && chapterOfVideos && (
        <ChapterVideoSheet
          title={chapterTitle(videosOf.chapter, chapterOfVideos)}
          videos={chapterOfVideos.videos ?? []}
          onPlay={play}
          onClose={() => setVideosOf(undefined)}
        />
      )}
      <RestartReportModal {...choice} />
    </StatusBarLayout>
  )
}

const s = sheet({
  page: { flex: 1 },
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center', marginTop: 24, backgroundColor: '#0000004D' },
  missing: { flex: 1, justifyContent: 'center' },
})
