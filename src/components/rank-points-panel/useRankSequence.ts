/*
 * Runs the timed sequence behind the rank panel with one animated value, some state and a list of
 * timers. After 500 ms the bar springs to its new level; then the points count up and a rank-up
 * swaps in the new rank. Every path ends by setting `isEnding`, which starts the last delay before
 * `onFinish`.
 */
import { range } from 'es-toolkit/math/range'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Animated } from 'react-native'
import { useTimeout } from '@/components/hooks/useTimeout'
import type { RankInfo } from '@/core/api'
import { numberOf } from '@/core/utils/safe'
import type { AnimationDocument } from '@/platform/animationPlayer'
import { nativeDriver } from '@/platform/nativeDriver'
import { fillOf, NO_MAXIMUM, readRank } from './ranks'

const START_DELAY = 500
const COUNT_TIME = 500
/**
 * Longer than `COUNT_TIME`, so the count is complete before the caller is told.
 */
const FINISH_DELAY = 1000
/** A rank-up's animation takes 1.6 s. Its player may never report the end, so the sequence doesn't wait longer. */
const LONGEST_BURST = 3000
/** Large rewards count in bigger steps, so that they take no longer. */
const MOST_STEPS = 30

/** Fills the bar, counts the points up and, on a rank-up, switches to the new rank. Calls `onFinish` once. */
export function useRankSequence(rankInfo: RankInfo | undefined, onFinish?: () => void) {
  const before = readRank(rankInfo?.old)
  const after = readRank(rankInfo?.new)
  const [fill] = useState(() => new Animated.Value(fillOf(before.points, before.maximum)))
  const [counted, setCounted] = useState<number>()
  const [upgrade, setUpgrade] = useState<{ animation?: AnimationDocument }>()
  const [isEnding, setIsEnding] = useState(false)
  // Lets the bar spring once per mounted component; a later reward just counts.
  const hasSprung = useRef(false)

  const run = useEffectEvent(() => {
    let isRunning = true
    const timers: ReturnType<typeof setTimeout>[] = []
    const later = (ms: number, step: () => void) => timers.push(setTimeout(step, ms))
    // Stopping a spring also calls its `start` callback, so `isRunning` keeps a cancelled run from
    // going on to its next step.
    const spring = (toValue: number, then?: () => void) =>
      Animated.spring(fill, { toValue, friction: 9, useNativeDriver: nativeDriver }).start(() => isRunning && then?.())
    const countTo = (total: number) => {
      const gain = total - before.points
      // At least one step, so that a gain of 0 still sets the total. A gain of 20 counts by ones
      // every 25 ms; a gain of 90 takes 30 steps of 3.
      const steps = Math.min(Math.max(gain, 1), MOST_STEPS)
      for (const step of range(1, steps + 1)) {
        later((COUNT_TIME * step) / steps, () => setCounted(before.points + Math.round((gain * step) / steps)))
      }
    }
    const rankUp = (total: number) => {
      // The empty object already switches the name and maximum to the new rank, while the picture
      // waits for the load.
      setUpgrade({})
      later(LONGEST_BURST, () => setIsEnding(true))
      if (!after.animation) setIsEnding(true)
      after.animation?.load().then(
        (loaded) => isRunning && setUpgrade({ animation: loaded.default }),
        () => isRunning && setIsEnding(true),
      )
      // A new top rank keeps the full bar; other ranks refill from empty, such as to 110 of 300.
      if (after.maximum === NO_MAXIMUM) return
      later(100, () => {
        fill.setValue(0)
        spring(fillOf(total, after.maximum))
      })
    }

    // A reward may arrive after the first render, when `fill` was built without a rank and so is
    // full.
    if (!hasSprung.current) fill.setValue(fillOf(before.points, before.maximum))
    later(START_DELAY, () => {
      if (before.maximum === NO_MAXIMUM || hasSprung.current) {
        later(START_DELAY, () => {
          if (rankInfo) countTo(after.points)
          setIsEnding(true)
        })
        return
      }
      // Set inside the timer, so a run cancelled during the first delay leaves the spring to the
      // next run.
      hasSprung.current = true
      const total = before.points + numberOf(rankInfo?.add_points)
      spring(fillOf(total, before.maximum), () => {
        countTo(total)
        if (rankInfo?.is_upgrade) rankUp(total)
        else setIsEnding(true)
      })
    })

    return () => {
      // Must come before `stopAnimation`, which triggers the spring's callback.
      isRunning = false
      timers.forEach(clearTimeout)
      fill.stopAnimation()
    }
  })
  useEffect(() => run(), [rankInfo])

  // The time limit, a failed load and the player's end may all set `isEnding`; repeating `true`
  // changes nothing.
  useTimeout(isEnding, FINISH_DELAY, () => onFinish?.())

  const { name, maximum } = upgrade ? after : before
  return {
    name,
    maximum,
    points: counted ?? before.points,
    fill,
    /** The old picture stays until the animation has loaded; it shows the new rank where none will play. */
    picture: (upgrade && isEnding && after.picture) || before.picture,
    animation: upgrade?.animation,
    onAnimationEnd: () => setIsEnding(true),
  }
}
