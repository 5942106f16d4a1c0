/*
 * Collects the page's decisions that need no React: which speeds exist, whether practice is
 * offered, which parameters practice gets, and how states are worded for tracking.
 */
import type { Book } from '@/core/learning/useBook'
import type { VideoContentParams } from '@/core/navigation'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import { NORMAL_SPEED } from '@/player/useSpeed'

/**
 * Any parameter may be absent, so the functions here have to cope with undefined.
 */
export type Params = Partial<VideoContentParams>

/** Opened from the running game, whose videos belong to a book of their own and earn no stars. */
export const GAME_SOURCE = 'Pindo酷跑'

export const SPEEDS = [{ label: '0.8x', rate: 0.8 }, { label: '0.9x', rate: 0.9 }, NORMAL_SPEED]

export const offersPractice = ({ hiddenGoPracticeBtn, sourcePage }: Params) =>
  !hiddenGoPracticeBtn && sourcePage !== '课后检测'

/**
 * Accepts a single name or a list, of which the first counts. Without a name the result is the
 * empty text that the page tests for.
 */
export const knowledgePointOf = ({ zsd_names }: Params) =>
  textOf(typeof zsd_names === 'string' ? zsd_names : listOf(zsd_names)[0])

/**
 * A unit id that is missing or 0 becomes 1. For the game, fixed values replace the term and
 * publisher of the user's book; the grade still comes from that book.
 */
export function practiceParams(params: Params, { grade, updown, publisher }: Book) {
  const { unitid, videoname, videonumber, sourcePage } = params
  return {
    zsd: knowledgePointOf(params),
    grade,
    unitid: numberOf(unitid) || 1,
    ...(sourcePage === GAME_SOURCE ? { updown: 2, publisher: 2, pType: 1 } : { updown, publisher, pType: '' }),
    practisetype: 0,
    videoname,
    videonumber,
  }
}

export const loginState = (isLogin: boolean) => ({ 登录状态: isLogin ? '已登录' : '未登录' })
export const finishState = (isFinished: boolean) => ({ 视频完成状态: isFinished ? '完成' : '未完成' })
