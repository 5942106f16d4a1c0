/*
 * Runs one visit to the player page: playback, the trial limit, the dialogs, tracking and the ways
 * out. Three states carry it: `isPlaying` is the wish to play, `layer` the open dialog, and
 * `leavingFor` the exit under way. The trial cut is not stored but derived from membership and the
 * playhead. Handlers change these states, and effects react by pausing, turning the screen or
 * redirecting.
 */
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef, useState, useSyncExternalStore } from 'react'
import { endTrack, startTrack, track } from '@/analytics/events'
import { useDialogBackKey } from '@/components/hooks/useDialogBackKey'
import { useLandscape } from '@/components/hooks/useLandscape'
import { useBook } from '@/core/learning/useBook'
import { redirect, useBack, useFocusedEffect } from '@/core/navigation'
import { goLogin } from '@/core/session/goLogin'
import { selectIsLogin, selectVipName, useAppSelector } from '@/core/store'
import { offerMembership, useIsMember } from '@/core/user/useIsMember'
import { numberOf, textOf } from '@/core/utils/safe'
import { useControls } from '@/player/useControls'
import { useEyeCarePause } from '@/player/useEyeCarePause'
import { useOnBlur } from '@/player/useOnBlur'
import { useVideo } from '@/player/useVideo'
import { TRIAL_SECONDS } from '@/player/watching'
import { finishState, loginState, offersPractice, type Params, practiceParams } from './rules'
import { useSyncWatch } from './useSyncWatch'
import { useTrialTexts } from './useTrialTexts'

/** The dialog on top of the video. Login prompts are raised by the video's end or by "做练习". */
type Layer = 'exit' | 'finish' | 'loginAtEnd' | 'loginForPractice' | 'offerForPractice'

const STAY_EVENT = '停留_视频播放页面'
/**
 * Milliseconds between the trial cut and the pause that follows it.
 */
const TRIAL_PAUSE_DELAY = 400
/** Time for the screen to turn upright. */
const PRACTICE_DELAY = 100

export function useSyncPlayer(params: Params) {
  const book = useBook()
  const isLogin = useAppSelector(selectIsLogin)
  const isVip = useIsMember()
  const planName = useAppSelector(selectVipName)
  const isFocused = useIsFocused()
  const goBack = useBack()
  const video = useVideo(textOf(params.videourl))
  const controls = useControls()
  const [isPlaying, setIsPlaying] = useState(false)
  const [layer, setLayer] = useState<Layer>()
  const [leavingFor, setLeavingFor] = useState<'practice' | 'login'>()

  // Needs the video's own record: a page opened without `videoCurrentInfo` is not treated as a
  // trial.
  const isTrial = params.videoCurrentInfo?.vip_level === 1 && !isVip
  // The snapshot is a boolean, so the hook re-renders when the limit is crossed, not at each step
  // of the playhead.
  const isPastTrial = useSyncExternalStore(video.playhead.subscribe, () => video.playhead.get() >= TRIAL_SECONDS)
  const isCut = isTrial && isPastTrial
  // Wish and focus are kept apart: the surface is paused as soon as either is missing.
  const isActive = isPlaying && isFocused
  const watch = useSyncWatch(params, video, isActive && !isCut && !video.hasFailed)
  const texts = useTrialTexts(isTrial)
  const subject = { 视频知识点序号: params.videonumber }
  const visit = { 来源: params.sourcePage, ...subject, ...loginState(isLogin) }

  // Also the way back from a dialog, so it clears the layer and any exit under way before playback
  // starts.
  const play = () => {
    setLayer(undefined)
    setLeavingFor(undefined)
    setIsPlaying(true)
    controls.showForAWhile()
  }
  const pause = () => {
    setIsPlaying(false)
    controls.show()
  }

  // The dialogs have buttons only. The end of the video is no dialog: there the key leaves the page.
  useDialogBackKey(layer !== undefined && layer !== 'finish')
  // Setting `leavingFor` gives up landscape while the page is still focused, so the screen can
  // turn before the next page opens.
  useLandscape(isFocused && !leavingFor)
  useEyeCarePause(isPlaying, pause)

  useFocusedEffect(() => {
    // After coming back no exit is under way, and landscape applies again. A login prompt closes
    // once the user is logged in; other dialogs stay.
    setLeavingFor(undefined)
    if (isLogin) setLayer((shown) => (shown?.startsWith('login') ? undefined : shown))
  }, [isLogin])
  useEffect(() => {
    // A user who becomes a member during the practice offer returns to the finish dialog, where
    // 做练习 can be pressed again.
    if (isVip) setLayer((shown) => (shown === 'offerForPractice' ? 'finish' : shown))
  }, [isVip])

  useEffect(() => {
    if (!isFocused) return
    track('进入_视频播放页面', visit)
    startTrack(STAY_EVENT)
  }, [isFocused])
  useOnBlur(() => {
    endTrack(STAY_EVENT, visit)
    setIsPlaying(false)
    controls.cancelTimer()
  })

  // `isPlaying` is a dependency so that playback started during the cut, as by `onLoad`, is
  // stopped again after the delay. The cleanup drops a pending pause when the cut ends.
  useEffect(() => {
    if (!isCut) return
    controls.hide()
    const timer = setTimeout(() => setIsPlaying(false), TRIAL_PAUSE_DELAY)
    return () => clearTimeout(timer)
  }, [isCut, isPlaying])
  // A membership that is confirmed after the cut ends it.
  const wasCut = useRef(false)
  // Compares before storing, so `play` runs on the change from cut to not cut and not on the first
  // render.
  useEffect(() => {
    if (wasCut.current && !isCut) play()
    wasCut.current = isCut
  }, [isCut])

  // The cleanup cancels the redirect if `leavingFor` changes within the delay.
  useFocusedEffect(() => {
    if (leavingFor !== 'practice') return
    const timer = setTimeout(() => redirect('webContent', practiceParams(params, book)), PRACTICE_DELAY)
    return () => clearTimeout(timer)
  }, [leavingFor])

  const trigger = { ...subject, 触发方式: layer === 'loginAtEnd' ? '播放完成' : '点击练习' }

  return {
    video,
    controls,
    watch,
    ...texts,
    layer,
    goBack,
    isActive,
    isCut,
    play,
    togglePlay() {
      if (video.isLoading) return
      if (isPlaying) pause()
      else play()
    },
    onLoad() {
      // After a retry the playhead is already where the video broke off.
      const resumeAt = numberOf(params.currentTime)
      // With `currentTime` 35 and the playhead at 0, playback starts at 35. A retry after a break
      // at 50 stays at 50.
      if (resumeAt > 0 && video.playhead.get() === 0) video.playhead.seek(resumeAt)
      play()
    },
    // During the cut the offer is already visible, so nothing more follows. A logged-in user gets
    // the record completed before the finish dialog; others see the login prompt where practice is
    // offered, and the finish dialog elsewhere.
    onEnd() {
      setIsPlaying(false)
      if (isCut) return
      if (isLogin) {
        watch.complete()
        return setLayer('finish')
      }
      track('触发_试看提醒弹窗', { ...subject, 触发方式: '播放完成' })
      track('状态_视频播放页面_播放结束', {
        ...subject,
        会员类型: isVip ? planName : '非会员',
        播放进度: watch.seconds(),
      })
      setLayer(offersPractice(params) ? 'loginAtEnd' : 'finish')
    },
    // While the video is still loading there is nothing to confirm, so the key leaves at once;
    // otherwise the exit dialog asks first.
    pressBack() {
      track('点击_视频播放页面_返回', { ...subject, ...finishState(watch.isFinished), ...loginState(isLogin) })
      pause()
      if (video.isLoading) goBack()
      else setLayer('exit')
    },
    leave() {
      setLayer(undefined)
      watch.complete()
      goBack()
    },
    // Login is checked before the trial, so a guest is asked to log in first and meets the member
    // offer on a later press. If neither check applies, `leavingFor` starts the delayed redirect.
    practise() {
      if (video.isLoading) return
      pause()
      if (!isLogin) {
        track('触发_试看提醒弹窗', { ...subject, 触发方式: '点击练习' })
        setLayer('loginForPractice')
      } else if (isTrial) {
        controls.hide()
        setLayer('offerForPractice')
      } else setLeavingFor('practice')
    },
    logIn() {
      track('点击_试看提醒弹窗_登录', trigger)
      setLeavingFor('login')
      goLogin('视频试看')
    },
    // At the end of the video, closing means leaving; after 做练习 it means watching on.
    closeLogin() {
      track('点击_试看提醒弹窗_关闭', trigger)
      if (layer === 'loginAtEnd') goBack()
      else play()
    },
    // Closing the offer at the cut leaves the page. After the practice offer playback resumes, and
    // `cancelTimer` has to follow `play`, which starts the timer that hides the controls.
    closeOffer() {
      if (layer !== 'offerForPractice') return goBack()
      play()
      controls.cancelTimer()
    },
    openPayCenter() {
      if (layer === 'offerForPractice') track('点击_会员解锁页_了解更多权益按钮')
      else track('点击_试看结束页_了解更多权益按钮', loginState(isLogin))
      offerMembership(() => redirect('payCenter', { sourcePage: 'video', 来源: 'video' }))
    },
  }
}

/**
 * Derived from the hook, so the controls' props follow any change to what it returns.
 */
export type SyncPlayer = ReturnType<typeof useSyncPlayer>
