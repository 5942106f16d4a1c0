import { useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVirtualBarHeight } from '@/components/hooks/systemBars'
import { RestartReportModal } from '@/components/restart-report-modal'
import { HeaderBar } from '@/components/ui/layout/HeaderBar'
import { MissingList } from '@/components/ui/layout/MissingList'
import { StatusBarLayout } from '@/components/ui/layout/StatusBarLayout'
import { ScrollTitleBarNew } from '@/components/ui/paging/ScrollTitleBarNew'
import { SwipeTabPager, type TitleBarProps } from '@/components/ui/paging/SwipeTabPager'
import type { VideoInfo } from '@/core/api'
import { navigate } from '@/core/navigation'
import { useTouchPause } from '@/core/ports/touchPause'
import {
  selectExpandListStatus,
  selectThemeType,
  setExpandListStatus,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { DEVICE_REAL_HEIGHT, STATUS_BAR_HEIGHT } from '@/core/style/deviceMetrics'
import { hd, LEFT_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'
import { gradient } from '@/platform/gradient'
import { os } from '@/platform/os'
import { ChapterVideoSheet } from './ChapterVideoSheet'
import { LastStudyBanner } from './LastStudyBanner'
import { chapterTitle, unitNameList } from './rules'
import { UnitPage } from './UnitPage'
import { useLastStudy } from './useLastStudy'
import { SOURCE, usePractice } from './usePractice'
import { useUnits } from './useUnits'

const UnitTitles = (props: TitleBarProps) => (
  <ScrollTitleBarNew {...props} unitNameList={unitNameList} barHeight={scaleSize(hd(105, 116))} />
)

function play(video: VideoInfo) {
  const { videoname, videourl, zsd_names, videonumber } = video
  navigate('videoContent', { videoname, videourl, zsd_names, videonumber, sourcePage: SOURCE, videoCurrentInfo: video })
}

export default function UnitListNewPage() {
  const dispatch = useAppDispatch()
  const { top } = useSafeAreaInsets()
  const softBar = useVirtualBarHeight() ?? 0
  const isGuided = useAppSelector(selectExpandListStatus)
  // The guide hangs from the header, and would cover the banner's button.
  const guideRoom = isGuided ? scaleSize(76) : 0
  const { styleTabBar } = themeList[useAppSelector(selectThemeType)]

  const { units, isLoading, isMember, retry } = useUnits()
  const { activeUnit, setActiveUnit, last, locateLastStudy, pageKey } = useLastStudy(units)
  const { open, unlock, choice } = usePractice()
  const [videos, setVideos] = useState<{ title: string; videos: VideoInfo[] }>()
  useTouchPause(videos !== undefined)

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
        <View style={{ height: guideRoom }} />
        <LastStudyBanner {...last} onLocate={locateLastStudy} />
        {units.length > 0 ? (
          <SwipeTabPager
            titleList={units.map(({ unitname }) => unitname)}
            activeIndex={activeUnit}
            onActiveChange={setActiveUnit}
            Titlebar={UnitTitles}
            titleWidth={scaleSize(180)}
            verticlePadding={LEFT_SPACE}
            barColor="transparent"
            {...styleTabBar}
            enableSwipe={os === 'android'}
            swipeThreshold={4}
          >
            {units.map((unit, index) => (
              <UnitPage
                key={pageKey(index)}
                unit={unit}
                index={index}
                height={DEVICE_REAL_HEIGHT - STATUS_BAR_HEIGHT - softBar - scaleSize(420) - guideRoom}
                isMember={isMember}
                lastName={last.knowledgeName}
                onPoint={(point) => open({ point, unitid: unit.unitid })}
                onLocked={unlock}
                onVideos={(chapter, place) =>
                  setVideos({ title: chapterTitle(place, chapter), videos: chapter.videos ?? [] })
                }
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
      {videos && <ChapterVideoSheet {...videos} onPlay={play} onClose={() => setVideos(undefined)} />}
      <RestartReportModal {...choice} />
    </StatusBarLayout>
  )
}

const s = sheet({
  page: { flex: 1 },
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center', marginTop: 12, backgroundColor: '#0000004D' },
  missing: { flex: 1, justifyContent: 'center' },
})
