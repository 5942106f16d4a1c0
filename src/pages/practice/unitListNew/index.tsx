/*
 * Shows the units in tabs, one page of chapters each, under a banner that leads back to the last
 * practised point. The units from useUnits feed both the pager and useLastStudy, which supplies
 * the active tab, the last point and the page keys. Presses in a page come back up here: an open
 * point goes to usePractice together with its unit's id, a locked one to unlock, and a video
 * button fills the state that opens the sheet.
 */
import { createContext, useContext, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { LoadFailure, LoadState, Spinner } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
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
import { DEVICE_REAL_HEIGHT } from '@/core/style/deviceMetrics'
import { hd, LEFT_SPACE, scaleSize } from '@/core/style/scaling'
import { themeList } from '@/core/style/theme'
import { useIsMember } from '@/core/user/useIsMember'
import { gradient } from '@/platform/gradient'
import { os } from '@/platform/os'
import { RestartReportModal } from '../RestartReportModal'
import { ChapterVideoSheet } from './ChapterVideoSheet'
import { LastStudyBanner } from './LastStudyBanner'
import { chapterTitle, unitNameList } from './rules'
import { UnitPage } from './UnitPage'
import { useLastStudy } from './useLastStudy'
import { SOURCE, usePractice } from './usePractice'
import { useUnits } from './useUnits'

/** The labels "第一单元" and so on, for the title bar that the pager renders. */
const UnitLabels = createContext(unitNameList)

/**
 * Defined outside the page so that its identity is stable; a component created during rendering
 * would remount the title bar each time. The labels come through context because the pager, not
 * this page, renders it.
 */
function UnitTitles(props: TitleBarProps) {
  // The page provides labels by position: if the unit at position 1 is left out, the tabs read as
  // first and third unit. Positions past the twelfth get an empty label.
  const labels = useContext(UnitLabels)
  return <ScrollTitleBarNew {...props} unitNameList={labels} barHeight={scaleSize(hd(105, 116))} />
}

/**
 * Uses the navigate function of the navigation module instead of a hook, so it can live outside
 * the component.
 */
function play(video: VideoInfo) {
  const { videoname, videourl, zsd_names, videonumber } = video
  navigate('videoContent', { videoname, videourl, zsd_names, videonumber, sourcePage: SOURCE, videoCurrentInfo: video })
}

export default function UnitListNewPage() {
  const dispatch = useAppDispatch()
  const { top, bottom } = useScreenInsets()
  // True until the star handler below dispatches false. The space it reserves is also subtracted
  // from the page height, so banner and pager still fit on the screen.
  const isGuided = useAppSelector(selectExpandListStatus)
  // Leave space for the header's guide tooltip, which would cover the banner's button.
  const guideRoom = isGuided ? scaleSize(76) : 0
  // The theme's tab bar props are spread after barColor in the pager, so one of the same name in
  // the theme would win.
  const { styleTabBar } = themeList[useAppSelector(selectThemeType)]

  const request = useUnits()
  const isMember = useIsMember()
  // Before the data arrives the hook gets an empty list, so it has to cope with having no units.
  // Its last point serves the banner as well as the mark on the row.
  const { activeUnit, setActiveUnit, last, locateLastStudy, pageKey } = useLastStudy(request.data ?? [])
  // The state of the restart dialog, choice, is handed on whole to RestartReportModal.
  const { open, unlock, choice } = usePractice()
  // Undefined means that the sheet is closed. Title and videos are kept in one object, so an open
  // sheet has both.
  const [videos, setVideos] = useState<{ title: string; videos: VideoInfo[] }>()
  // Follows the sheet: active from the moment it opens until onClose clears the state.
  useTouchPause(videos !== undefined)

  return (
    <Screen
      header={{
        title: '课后检测',
        isCenter: true,
        showStar: true,
        guideShow: isGuided,
        starHandle: () => dispatch(setExpandListStatus(false)),
      }}
      backdrop={<View style={[StyleSheet.absoluteFill, gradient('#FFFFFF, #F7F7F7 70%, #F9F9F9')]} />}
      overlay={videos && <ChapterVideoSheet {...videos} onPlay={play} onClose={() => setVideos(undefined)} />}
    >
      <View style={{ height: guideRoom }} />
      <LastStudyBanner {...last} onLocate={locateLastStudy} />
      {/* Every textbook has units, so an empty list offers a retry too. */}
      <LoadState request={request} empty={request.isFetching ? <Spinner /> : <LoadFailure onRetry={request.reload} />}>
        {(units) => (
          <UnitLabels value={units.map(({ position }) => unitNameList[position] ?? '')}>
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
                  height={DEVICE_REAL_HEIGHT - top - bottom - scaleSize(420) - guideRoom}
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
          </UnitLabels>
        )}
      </LoadState>
      <RestartReportModal {...choice} />
    </Screen>
  )
}
