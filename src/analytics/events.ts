import { unsent } from '@/platform/unsentEvents'

type Properties = Record<string, unknown>
type ZhugeEvent = (name: string, properties?: Properties, flag?: boolean) => void
type OldEvent = (id: string, label: string, attributes?: Properties) => () => void

// Legacy events that screens and hosted pages still report. They are no longer sent to any service.
const listed =
  (call: string) =>
  (...given: unknown[]) =>
    unsent(call, ...given)

export const track: ZhugeEvent = listed('track')
export const startTrack: (name: string) => void = listed('startTrack')
export const endTrack: ZhugeEvent = listed('endTrack')
export const identify: (userId: string, properties: Properties) => void = listed('identify')

const numbered =
  (call: string): OldEvent =>
  (...given) => {
    unsent(call, ...given)
    return () => {}
  }

export const onEvent = numbered('onEvent')
export const onEventWithAttributes = numbered('onEventWithAttributes')
export const onEventStart = numbered('onEventStart')
export const onEventEnd = numbered('onEventEnd')
export const onEventEndWithAttributes = numbered('onEventEndWithAttributes')

const BOUNDS = [0, 30, 50, 60, 70, 80, 90, 100]

/** How far a page was scrolled, as the range that the ratio falls into: "30%~50%". */
export function getPercentRange(ratio: number) {
  const percent = Math.min(ratio * 100, 100)
  const lower = Math.max(
    BOUNDS.findLastIndex((bound) => bound < percent),
    0,
  )
  return `${BOUNDS[lower]}%~${BOUNDS[lower + 1]}%`
}
