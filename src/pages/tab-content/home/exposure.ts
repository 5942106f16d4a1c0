import { useEffect, useState, useSyncExternalStore } from 'react'
import type { LayoutRectangle } from 'react-native'
import { sensorsTrack, sensorsTrackEnd, sensorsTrackStart } from '@/analytics/sensors'
import { queryClient } from '@/core/api/cache'
import { type TabKey, useFocusedEffect } from '@/core/navigation'
import { whenIdle } from '@/core/navigation/whenIdle'
import { setHomeContentExposure, setHomeModuleExposure, store } from '@/core/store'
import { newSignal } from '@/core/utils/newSignal'
import { listOf } from '@/core/utils/safe'
import { onAppState } from '@/platform/appState'
import { homeData, homeState } from './data'
import { HOME } from './requests'
import { CODE, inOrder, SECTION_GAP, wrong_item_width, wrong_list_left } from './rules'
import { designLabels } from './sections/trialCourse/rules'
import { FIRST_SCREEN } from './useDrawnModules'

/** A stretch along one axis. */
type Span = { start: number; size: number }

type Id = string | number
type Item = { id: Id; type: string; extra?: Record<string, unknown> }

/** For the next screen to slide in and to be drawn, in ms. */
const LONGEST_WAIT = 1000

/** A tap so soon after a section has moved was meant for what stood there before, in ms. */
const REACTION_TIME = 500

const visibleRatio = ({ start, size }: Span, view: Span) =>
  size > 0 ? (Math.min(start + size, view.start + view.size) - Math.max(start, view.start)) / size : 0

/** Collects the home's layouts without re-rendering it, and reports each section and item once per run of the app. */
export function createExposureTracker() {
  const view: Span = { start: 0, size: 0 }
  let listTop = 0
  /** By section code, with the gap above the section. */
  const heights = new Map<number, number>()
  /** By section code, the visible part of its horizontal list. */
  const rows = new Map<number, Span>()
  /** By section code, when it was last pushed up or down. */
  const movedAt = new Map<number, number>()
  const gridTops = new Map<number, number>()
  /** These two are keyed by section code and item id. */
  const layouts = new Map<string, LayoutRectangle>()
  const loadedCovers = new Set<string>()
  const measurements = newSignal()
  let hasLoaded = false
  let cancelCheck = () => {}
  let isOpen = false
  let isAppActive = true
  let cancelHiding = () => {}
  /** The codes of the sections that are scrolled into view. */
  let inView = new Set<number>()
  /** The codes of those with others in view below them. */
  let aboveOthers = new Set<number>()

  /** Summed from the heights, because a browser reports no layout for a section that has only moved. */
  function sections() {
    let top = listTop
    return inOrder(homeData('modules') ?? []).map((module) => {
      const height = heights.get(module.code) ?? 0
      const span = { start: top + SECTION_GAP, size: height - SECTION_GAP }
      top += height
      return { ...module, span }
    })
  }

  function setHeight(code: number, height: number) {
    const codes = inOrder(homeData('modules') ?? []).map((module) => module.code)
    const below = heights.get(code) === height ? [] : codes.slice(codes.indexOf(code) + 1)
    for (const other of below) if (heights.get(other)) movedAt.set(other, performance.now())
    heights.set(code, height)
  }

  function visibleItems(code: number, section: Span): Item[] {
    const row = rows.get(code)
    const inRow = (card: Span) => !!row && visibleRatio(section, view) > 0.6 && visibleRatio(card, row) > 0.8
    const isCardVisible = ({ id }: Item) => {
      const card = layouts.get(`${code} ${id}`)
      return !!card && inRow({ start: card.x, size: card.width })
    }
    const isCellVisible = ({ id }: Item) => {
      const cell = layouts.get(`${code} ${id}`)
      if (!cell || !loadedCovers.has(`${code} ${id}`)) return false
      return visibleRatio({ start: section.start + (gridTops.get(code) ?? 0) + cell.y, size: cell.height }, view) > 0.8
    }

    if (code === CODE.syncVideos)
      return listOf(homeData('syncVideos'))
        .map(({ videonumber }) => ({ id: videonumber, type: '同步视频' }))
        .filter(isCardVisible)
    if (code === CODE.courseVideos)
      return listOf(homeData('courseVideos'))
        .map(({ id, addition }) => ({ id, type: '培优视频', extra: addition }))
        .filter(isCellVisible)
    if (code === CODE.topicCourses)
      return listOf(homeData('topicCourses'))
        .map(({ course_pack_id }) => ({ id: course_pack_id, type: '专题' }))
        .filter(isCellVisible)
    if (code === CODE.ranking && homeState().isRankingLoaded)
      return listOf(homeData('ranking'))
        .filter((_, at) => inRow({ start: wrong_list_left + wrong_item_width * at, size: wrong_item_width }))
        .map(({ question_id }) => ({ id: question_id, type: '同步题目' }))
    return []
  }

  function check() {
    const modules = homeData('modules')
    if (!store.getState().index.homeRequested || !modules?.length) return
    // The sections further down are held back until the app is idle: that wait is no load time.
    if (!hasLoaded && heights.size >= Math.min(modules.length, FIRST_SCREEN)) {
      hasLoaded = true
      sensorsTrackEnd('homepage_LOADTIME')
    }
    for (const { code, name, weight, span } of sections()) {
      const reported = store.getState().index.homeModuleExposure
      if (!reported[code] && visibleRatio(span, view) >= 0.8) {
        store.dispatch(setHomeModuleExposure({ ...reported, [code]: 1 }))
        const style = code === CODE.trialCourse && {
          card_style: designLabels[homeData('trialCourse')?.course.card_type ?? 1],
        }
        if (name) sensorsTrack('homepage_module_EXPOSURE', { module_name: name, weight, code, ...style })
      }
      visibleItems(code, span).forEach(reportItem)
    }
  }

  /** Checks when idle, so that no scroll is held up. */
  function schedule() {
    cancelCheck()
    cancelCheck = whenIdle(check)
  }
  function tellListeners() {
    // The header covers the top of the list.
    const open = { start: view.start + listTop, size: view.size - listTop }
    const spans = sections()
    const isInView = ({ span }: { span: Span }) => visibleRatio(span, open) > 0
    inView = new Set(spans.filter(isInView).map(({ code }) => code))
    aboveOthers = new Set(spans.slice(0, Math.max(spans.findLastIndex(isInView), 0)).map(({ code }) => code))
    measurements.tell()
  }
  const recording =
    <Values extends unknown[]>(record: (...values: Values) => unknown) =>
    (...values: Values) => {
      record(...values)
      tellListeners()
      schedule()
    }
  function setOpen(value: boolean) {
    isOpen = value
    tellListeners()
  }
  const isShown = () => isOpen && isAppActive

  return {
    /** Follows the home's data until the returned function is called. */
    start() {
      let seen = store.getState()
      const stopStore = store.subscribe(() => {
        const state = store.getState()
        if (state.home !== seen.home || state.index.homeRequested !== seen.index.homeRequested) schedule()
        seen = state
      })
      const stopCache = queryClient.getQueryCache().subscribe((event) => {
        if (event.type !== 'updated' || event.action.type !== 'success' || event.query.queryKey[0] !== HOME) return
        tellListeners()
        schedule()
      })
      const stopAppState = onAppState((state) => {
        isAppActive = state === 'active'
        tellListeners()
      })
      return () => {
        stopStore()
        stopCache()
        stopAppState()
        cancelCheck()
      }
    },
    /**
     * The home is on screen until the returned function is called. The sections learn of that end only when the app is
     * idle, so that they don't render while the user waits for the next screen.
     */
    show() {
      cancelHiding()
      setOpen(true)
      return () => {
        cancelHiding = whenIdle(() => setOpen(false), LONGEST_WAIT)
      }
    },
    isShown,
    isInSight: (code: number) => isShown() && inView.has(code),
    /** Whether a change of the section's height moves what the user sees. */
    isPushing: (code: number) => isShown() && aboveOthers.has(code),
    /** Calls the listener after each new measurement. */
    subscribe: measurements.listen,
    /** For what can't be undone: whether a tap on the section may have been meant for another one. */
    hasJustMoved: (code: number) => performance.now() - (movedAt.get(code) ?? Number.NEGATIVE_INFINITY) < REACTION_TIME,
    topOf: (code: number) => sections().find((section) => section.code === code)?.span.start,
    onScroll: recording((y: number) => Object.assign(view, { start: y })),
    onList: recording((height: number, top: number) => {
      view.size = height
      listTop = top
    }),
    onSection: recording(setHeight),
    onRow: recording((code: number, part: Partial<Span>) =>
      rows.set(code, { start: 0, size: 0, ...rows.get(code), ...part }),
    ),
    onGrid: recording((code: number, y: number) => gridTops.set(code, y)),
    onItem: recording((code: number, id: Id, layout: LayoutRectangle) => layouts.set(`${code} ${id}`, layout)),
    onCover: recording((code: number, id: Id) => loadedCovers.add(`${code} ${id}`)),
  }
}

function reportItem({ id, type, extra }: Item) {
  const reported = store.getState().index.homeContentExposure
  if (!id || reported[id]) return
  store.dispatch(setHomeContentExposure({ ...reported, [id]: 1 }))
  sensorsTrack('homepage_content_EXPOSURE', { content_type: type, content_id: String(id), ...extra })
}

export type ExposureTracker = ReturnType<typeof createExposureTracker>

/** Whether the user can see the section. What moves in it rests otherwise. */
export const useIsInSight = (exposure: ExposureTracker, code: number) =>
  useSyncExternalStore(exposure.subscribe, () => exposure.isInSight(code))

export function useExposure(activePageKey: TabKey) {
  const [tracker] = useState(createExposureTracker)
  useFocusedEffect(() => (activePageKey === 'home' ? tracker.show() : undefined), [activePageKey, tracker])
  useEffect(() => {
    sensorsTrackStart('homepage_LOADTIME')
    return tracker.start()
  }, [tracker])
  return tracker
}
