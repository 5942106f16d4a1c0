import type { MedalRank } from '@/core/api'
import type { KnowledgePoint, UserState } from '@/core/store'
import { DEVICE_REAL_HEIGHT, DEVICE_WIDTH, STATUS_BAR_HEIGHT } from '@/core/style/deviceMetrics'
import { scaleSize } from '@/core/style/scaling'
import { knowledgeMapNodeSlots, PICTURE } from './places'

type Offset = { x: number; y: number }

/** The space below the header. */
const SCREEN = { width: DEVICE_WIDTH, height: DEVICE_REAL_HEIGHT - STATUS_BAR_HEIGHT - scaleSize(110) }
/** The points of a map that is drawn smaller would run into each other. */
const MIN_ZOOM = 0.7

/** Offset from a node's corner to the centre of its circle, in design units. */
const MIDDLE = { x: 130, y: 80 }

/**
 * Map layout for this many points, in layout units. The image fills the height, so that all points stay above the start
 * button, and repeats as needed.
 */
export function mapFor(points: number, screen = SCREEN) {
  const places = knowledgeMapNodeSlots.length
  const zoom = Math.max(MIN_ZOOM, screen.height / scaleSize(PICTURE.height))
  // Whole numbers, or a gap would show where one picture ends and the next begins.
  const picture = {
    width: Math.ceil(scaleSize(PICTURE.width) * zoom),
    height: Math.ceil(scaleSize(PICTURE.height) * zoom),
  }
  const pictures = Math.max(1, Math.ceil(points / places))
  /** The largest (negative) scroll offset on each axis. */
  const farthest = {
    x: Math.min(0, screen.width - pictures * picture.width),
    y: Math.min(0, screen.height - picture.height),
  }

  /** A node's position. Nodes don't scale with the map, so they are anchored by their centre. */
  const placeOf = (index: number) => {
    const { position, color, size } = knowledgeMapNodeSlots[index % places] as (typeof knowledgeMapNodeSlots)[number]
    const along = (units: number, middle: number) => Math.max(scaleSize(units + middle) * zoom - scaleSize(middle), 0)
    const before = Math.floor(index / places) * picture.width
    return { color, size, position: { x: before + along(position.x, MIDDLE.x), y: along(position.y, MIDDLE.y) } }
  }

  /** Scrolls the point or its successor to the left edge, whichever is further left: the path doubles back. */
  const scrollTo = (index: number) => {
    const left = Math.min(placeOf(index).position.x, placeOf(index + 1).position.x)
    return { x: Math.max(farthest.x, -left), y: 0 }
  }

  return { picture, pictures, farthest, placeOf, scrollTo }
}

/** The map's offset after a drag, clamped so that it always covers the screen. */
export function dragged(from: Offset, by: Offset, farthest: Offset) {
  'worklet'
  return {
    x: Math.min(Math.max(from.x + by.x, farthest.x), 0),
    y: Math.min(Math.max(from.y + by.y, farthest.y), 0),
  }
}

const FREE_POINTS = 3
export const isLocked = (index: number, isMember: boolean) => !isMember && index >= FREE_POINTS

/** The action for a tap on a point. A point done before offers a choice between redo and report. */
export function wayInto(index: number, points: KnowledgePoint[], isMember: boolean) {
  if (isLocked(index, isMember)) return 'unlock'
  return (points[index]?.done_num ?? 0) > 0 ? 'choose' : 'practise'
}

const percentOf = (part: number, whole: number) => (whole === 0 ? 0 : (part / whole) * 100)

type Points = { finished: number; all: number }
export const percentDone = ({ finished, all }: Points) => Math.floor(percentOf(finished, all))

type Process = UserState['processInfo']

/** `before` has no name until the first check of this account. */
export const isPromoted = (before: Process, { name }: MedalRank, { finished }: Points) =>
  before.name !== '' && before.name !== name && before.finishNum < finished

/** Progress towards the next medal, or towards the end of the book after the highest one. */
export function processOf({ name, required }: MedalRank, ranks: MedalRank[], { finished, all }: Points): Process {
  const next = ranks.find((rank) => rank.required > required)?.required ?? 100
  const nextNum = Math.ceil((all * next) / 100)
  return {
    name,
    process: percentOf(finished, nextNum),
    finishNum: finished,
    nextNum,
    allNum: all,
    nowRequired: required,
  }
}
