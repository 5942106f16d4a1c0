import { useRoute } from '@react-navigation/native'
import { useEffect, useLayoutEffect, useRef } from 'react'
import { getPageChName } from '@/core/navigation'
import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'
import { whenIdle } from '@/core/navigation/whenIdle'
import { endTrack, getPercentRange, startTrack, track } from './events'
import { sensorsTrack, sensorsTrackEnd, sensorsTrackStart } from './sensors'

type Properties = Record<string, unknown>

/** The `source` value reported when the user comes from a root tab. The study centre has none. */
export const sourceList: Partial<Record<string, string>> = {
  home: '首页',
  StarCenter: '星光中心',
  UserPage: '我的',
  gameCenter: '数学游戏',
}

/** Adapter for an analytics service. Both get the same page visits, under different property names. */
type Service = {
  /** Name of the route param, and of the event property, that says where the user came from. */
  source: string
  stay: string
  /** Name of the page-name property. Set explicitly: another page may be on top by the time the event is sent. */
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

/** A ref to the latest render's value, for effect cleanups and deferred callbacks. */
function useLatest<Value>(value: Value) {
  const latest = useRef(value)
  useLayoutEffect(() => {
    latest.current = value
  })
  return latest
}

/** Formats the length of a stay as a range of minutes: 1~2分钟. */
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
    // Must come after the effect above, which needs to read the previous tab.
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

/** Wraps a handler so that it tracks an event before it runs. */
export const extendWithZhuge =
  <Given extends unknown[], Result>(handler: (...given: Given) => Result, event: string, record: Properties = {}) =>
  (...given: Given) => {
    track(event, record)
    return handler(...given)
  }
