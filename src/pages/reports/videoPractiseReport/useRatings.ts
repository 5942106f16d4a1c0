import { useEffect, useEffectEvent, useState } from 'react'
import { track } from '@/analytics/events'
import { reportApi } from '@/core/api'
import { onNewSession } from '@/core/session/secrets'
import { send } from '@/core/session/send'
import type { Ratings } from './RatingCard'

const UNRATED: Ratings = { question_score: 0, explain_score: 0, video_score: 0 }

type Item = { do_type: number; name_id: string | number; param1: string | number }

/** The child's ratings, posted once when the screen closes. `about` describes the practice for analytics. */
export function useRatings(item: Item, about: Record<string, unknown>) {
  const [ratings, setRatings] = useState(UNRATED)

  const post = useEffectEvent(() => {
    if (ratings === UNRATED) return
    const { question_score, explain_score, video_score } = ratings
    track('结算页_离开页面', { ...about, 题目评分: question_score, 解析评分: explain_score, 讲解视频评分: video_score })
    send(() => reportApi.videoReportFeedBack({ ...item, ...ratings }))
  })
  useEffect(() => {
    // A log-out closes the screen too, but then nobody is left to rate for.
    let postOnce: (() => void) | undefined = () => post()
    const stop = onNewSession(() => {
      postOnce = undefined
    })
    return () => {
      stop()
      postOnce?.()
    }
  }, [])

  return [ratings, setRatings] as const
}
