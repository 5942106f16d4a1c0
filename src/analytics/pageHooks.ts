import { useRoute } from '@react-navigation/native'
import { useEffect, useLayoutEffect, useRef } from 'react'
import { getPageChName } from '@/core/navigation'
import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'
import { whenIdle } from '@/core/navigation/whenIdle'
import { endTrack, getPercentRange, startTrack, track } from './events'
import { sensorsTrack, sensorsTrackEnd, sensorsTrackStart } from './sensors'

type Properties = Record<string, unknown>

/** What the root tabs are called as the place that a user comes from. The study centre has no such name. */
export const sourceList: Partial<Record<string, string>> = {
  home: '首页',
  StarCenter: '星光中心',
  UserPage: '我的',
  gameCenter: '数学游戏',
}

/** The two services hear of the same visits, each in its own words. */
type Service = {
  /** Names both the route param that says where the user comes from and the property that tells it. */
  source: string
  stay: string
  /** Told here, since the next page may be on top by the time that the event goes out. */
  page?: string
  track: (event: string, properties: Properties) => void
  start: (event: string) => void
  end: (event: string, properties: Properties) => void
}
const sensors: Service = {
  source: 'source',
  stay: 'times',
  page: 'page_name',
  track: sensorsTrack,
  start: sensorsTrackStart,
  end: sensorsTrackEnd,
}
const zhuge: Service = { source: '来源', stay: '时长', track, start: startTrack, end: endTrack }

/** The value of the newest render, also for what runs when the screen is left. */
function useLatest<Value>(value: Value) {
  const latest = useRef(value)
  useLayoutEffect(() => {
    latest.current = value
  })
  return latest
}

/** How long somebody stayed: 1~2分钟. */
export function minutes(ms: number) {
  const exact = ms / 60_000
  return `${Math.floor(exact)}~${Math.ceil(exact)}分钟`
}

type Visit = { service: Service; event: string; page: string; source: unknown; record: { current: Properties } }

const arrival = ({ service, page, source }: Visit): Properties => ({
  ...(service.page && { [service.page]: getPageChName(page) }),
  ...(source ? { [service.source]: source } : {}),
})

function enter(visit: Visit) {
  const { service, event, record } = visit
  whenIdle(() => service.track(event, { ...arrival(visit), ...record.current }))
}

function stay(visit: Visit) {
  const { service, event, record } = visit
  const start = performance.now()
  service.start(event)
  return () =>
    service.end(event, { ...arrival(visit), [service.stay]: minutes(performance.now() - start), ...record.current })
}

/** For a screen: a visit begins with each focus, and again when the route's params, the event or `disabled` change. */
const forScreens = (service: Service, begin: typeof enter | typeof stay) =>
  function usePageEvent(event: string, record: Properties = {}, disabled = false) {
    const { name: page, params } = useRoute()
    const latest = useLatest(record)
    useFocusedEffect(() => {
      const source = (params as Properties | undefined)?.[service.source]
      if (!disabled) return begin({ service, event, page, source, record: latest })
    }, [params, event, disabled])
  }

const isTabOpen = (page: string, activeKey: string, ownKey: string) => page === 'index' && activeKey === ownKey

/** For a root tab: a visit lasts while the tab is the active one and route `index` has the focus. */
const forTabs = (service: Service, begin: typeof enter | typeof stay) =>
  function useTabEvent(activeKey: string, ownKey: string, event: string, record: Properties = {}, disabled = false) {
    const { name: page } = useRoute()
    const latest = useLatest(record)
    const lastActive = useRef('')
    useFocusedEffect(() => {
      const left = lastActive.current
      const source = left === activeKey ? undefined : sourceList[left]
      if (!disabled && isTabOpen(page, activeKey, ownKey)) {
        return begin({ service, event, page, source, record: latest })
      }
    }, [activeKey, ownKey, event, disabled])
    // Stands after the effect above, which still has to see the tab that was left.
    useEffect(() => {
      lastActive.current = activeKey
    }, [activeKey])
  }

export const useSensorsEnterPage = forScreens(sensors, enter)
export const useSensorsPageTime = forScreens(sensors, stay)
export const useSensorsEnterPageTab = forTabs(sensors, enter)
export const useSensorsPageTimeTab = forTabs(sensors, stay)

export const useZhugeEnterPage = forScreens(zhuge, enter)
export const useZhugePageTime = forScreens(zhuge, stay)
export const useZhugeEnterPageTab = forTabs(zhuge, enter)

export function useZhugeOutPage(event: string, record: Properties = {}, disabled = false) {
  const latest = useLatest(record)
  useFocusedEffect(() => (disabled ? undefined : () => track(event, latest.current)), [event, disabled, latest])
}

/** `ratio`: the largest share of the page that was seen, 0 to 1. */
function useScrolled(isOpen: boolean, event: string, ratio: number, record: Properties) {
  const tell = useLatest(() => track(event, { 值百分比: getPercentRange(ratio), ...record }))
  useFocusedEffect(() => (isOpen ? () => tell.current() : undefined), [isOpen, tell])
}

export function useZhugePageScroll(event: string, ratio: number, record: Properties = {}) {
  useScrolled(true, event, ratio, record)
}

export function useZhugePageScrollTab(
  activeKey: string,
  ownKey: string,
  event: string,
  ratio: number,
  record: Properties = {},
) {
  useScrolled(isTabOpen(useRoute().name, activeKey, ownKey), event, ratio, record)
}

/** For a pop-up: one event each time that it opens. */
export function useZhugeActivityEnter(event: string, flag: unknown, record: Properties = {}) {
  const tell = useLatest(() => track(event, record))
  useEffect(() => {
    if (flag) tell.current()
  }, [flag, tell])
}

/** The same handler, with an event that goes first. */
export const extendWithZhuge =
  <Given extends unknown[], Result>(handler: (...given: Given) => Result, event: string, record: Properties = {}) =>
  (...given: Given) => {
    track(event, record)
    return handler(...given)
  }
