/*
 * Holds the dialogs and the tip that appear over the video. Their owner passes `isShow` and the
 * handlers; the dialogs keep no state of their own. The exit, finish and member dialogs track
 * their appearance in an effect, and the first two also attach an event to each button. The login
 * dialog sends none itself, since its handlers in the player hook do that.
 */
import star from '@lobehub/fluent-emoji-3d/assets/2b50.webp'
import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { extendWithZhuge } from '@/analytics/pageHooks'
import { Mascot } from '@/components/ui/Mascot'
import { useFocusedEffect } from '@/core/navigation'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { TopBar } from '@/player/controlParts'
import { MemberOffer } from '@/player/MemberOffer'
import { CourseVideoExitModal, FinishDialog, PlayerDialog } from '../PlayerDialog'
import { finishState, loginState } from './rules'
import type { VideoTryInfo } from './useTrialTexts'

type DialogProps = {
  isShow: boolean
  handleBack: () => void
  handleOk: () => void
  videonumber?: string | number
  playFinish: boolean
}

export function SyncVideoExitModal({ isShow, handleBack, handleOk, videonumber, playFinish }: DialogProps) {
  const isLogin = useAppSelector(selectIsLogin)
  const subject = { 视频知识点序号: videonumber, ...loginState(isLogin) }
  // The event belongs to an effect, not to rendering, so an ordinary re-render does not repeat it.
  // A change of video, finish state or login while the dialog is open does send it again.
  useFocusedEffect(() => {
    if (isShow) track('触发_退出视频弹窗', { ...subject, ...finishState(playFinish) })
  }, [isShow, videonumber, playFinish, isLogin])

  // Must stay below the hooks: React needs the same hooks in each render, whether the dialog is
  // shown or not.
  if (!isShow) return null
  return (
    <CourseVideoExitModal
      onLeave={extendWithZhuge(handleBack, '点击_退出视频弹窗_学点别的', subject)}
      onStay={extendWithZhuge(handleOk, '点击_退出视频弹窗_继续观看', subject)}
    />
  )
}

/**
 * `isHavePractise` and `flag` are both needed for the practice button. A video with a knowledge
 * point that was opened from 课后检测 still gets none.
 */
type FinishProps = DialogProps & {
  stars: number
  /** The video has a knowledge point. */
  isHavePractise: boolean
  /** The page offers practice. */
  flag: boolean
}

export function SyncVideoFinishModal(props: FinishProps) {
  const { isShow, stars, handleBack, handleOk, isHavePractise, flag, videonumber, playFinish } = props
  const subject = { 视频知识点序号: videonumber }
  useFocusedEffect(() => {
    if (isShow) track('触发_视频结算弹窗', { ...subject, ...finishState(playFinish) })
  }, [isShow, videonumber, playFinish])

  if (!isShow) return null
  // Built on each visible render, but handed over below just when both conditions hold; otherwise
  // `filled` is undefined and the back action remains. The star pill follows the same idea: 3
  // stars show +3星光, 0 stars show no pill.
  const practice = { text: '做练习', onPress: extendWithZhuge(handleOk, '点击_视频结算弹窗_去做练习', subject) }
  return (
    <FinishDialog
      onBack={extendWithZhuge(handleBack, '点击_视频结算弹窗_返回', subject)}
      filled={isHavePractise && flag ? practice : undefined}
    >
      {stars > 0 && (
        <View style={s.pill}>
          <Image source={star} style={s.star} />
          <Text style={s.stars}>+{stars}星光</Text>
        </View>
      )}
    </FinishDialog>
  )
}

type LoginProps = { isShow: boolean; closeFn: () => void; goLogin: () => void }

/**
 * Gives `false` while hidden, which React renders as nothing. There is no early return to guard,
 * as the component uses no hooks.
 */
export const SyncVideoLoginModal = ({ isShow, closeFn, goLogin }: LoginProps) =>
  isShow && (
    <PlayerDialog
      title="当前为试看视频"
      picture={<Mascot size={200} />}
      outlined={{ text: '关闭', onPress: closeFn }}
      filled={{ text: '立即登录', onPress: goLogin }}
    >
      <Text style={s.line}>
        登录即可解锁<Text style={s.highlight}>配套练习</Text>保存<Text style={s.highlight}>学习进度</Text>
      </Text>
    </PlayerDialog>
  )

/**
 * `tryInfo` supplies the button text in both cases, but its `content` appears only at the end of
 * the trial; after 做练习 a fixed line about exercises takes its place.
 */
type VipProps = {
  isShow: boolean
  backFn: () => void
  videoName: string
  tryInfo: VideoTryInfo
  videoBtnHandle: () => void
  /** Opened by "做练习", not by the end of the trial. */
  isClickGoPractise: boolean
}

export function SyncVideoVipModal({ isShow, backFn, videoName, tryInfo, videoBtnHandle, isClickGoPractise }: VipProps) {
  const isLogin = useAppSelector(selectIsLogin)
  // One dialog serves two occasions, so the event is picked by the trigger. Login state is
  // reported just for the end of the trial, because the practice offer is raised for logged-in
  // users alone.
  useFocusedEffect(() => {
    if (!isShow) return
    if (isClickGoPractise) track('会员解锁页')
    else track('进入试看结束页', loginState(isLogin))
  }, [isShow, isLogin, isClickGoPractise])

  if (!isShow) return null
  // The offer covers the controls of the video, so it carries its own title bar, whose back button
  // runs `backFn`.
  return (
    <MemberOffer
      isLarge
      line={isClickGoPractise ? '快升级权益解锁3500+道练习题吧~' : tryInfo.content}
      buttonText={tryInfo.btn_content}
      onPress={videoBtnHandle}
    >
      <TopBar isLarge name={videoName} onBack={backFn} />
    </MemberOffer>
  )
}

/**
 * Has no timer: the tip stays as long as the parent renders it. Its style ignores touches, so the
 * video beneath can still be tapped.
 */
export const TipText = ({ text }: { text: string }) => (
  <View style={s.tip}>
    <Text style={s.tipText}>{text}</Text>
  </View>
)

const s = sheet({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 56,
    paddingHorizontal: 28,
    borderRadius: 28,
    backgroundColor: colors.cream,
  },
  star: { width: 40, height: 40 },
  stars: { fontSize: 30, fontWeight: 'bold', color: '#D95F00' },
  line: { fontSize: 28, color: colors.textSecondary },
  highlight: { fontWeight: 'bold', color: '#D95F00' },
  tip: {
    position: 'absolute',
    top: '40%',
    alignSelf: 'center',
    paddingVertical: 20,
    paddingHorizontal: 36,
    borderRadius: 20,
    backgroundColor: '#00000099',
    pointerEvents: 'none',
  },
  tipText: { fontSize: hd(30, 42), color: '#FFFFFFCC', textAlign: 'center' },
})
