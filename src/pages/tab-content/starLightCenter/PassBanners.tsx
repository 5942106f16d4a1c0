/*
 * Turns the data of the two passes into two banners and opens the page of the one pressed. For
 * either pass, nextStepOf yields the coming step: if there is one, the banner shows its prizes and
 * progress. Without one, the message tells whether prizes still wait, or gives the pass's name
 * while it hasn't loaded.
 */
import trophy from '@lobehub/fluent-emoji-3d/assets/1f3c6.webp'
import rocket from '@lobehub/fluent-emoji-3d/assets/1f680.webp'
import { View } from 'react-native'
import { track } from '@/analytics/events'
import { sensorsTrack } from '@/analytics/sensors'
import { useIsInIosReview } from '@/components/hooks/useIsInIosReview'
import { useParentGate } from '@/components/parent-gate'
import { navigate } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { starPassOf } from '@/core/rewards/seasons'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { PassBanner } from './PassBanner'
import { hasStarPrizes, nextStepOf } from './rules'
import type { usePasses } from './usePasses'

/**
 * Used once no further step is left: with prizes unclaimed it asks to collect them, otherwise it
 * says that all were received.
 */
const endText = (hasPrizes: boolean) => (hasPrizes ? '请领取全部奖励' : '您已经获得了全部奖励')

function openAssistPass() {
  sensorsTrack('starcenter_CLICK', { btn_name: '赚星光_助力通行证banner按钮' })
  navigate('vipHelpActivity', { 来源: '赚奖品_首页_赚星光' })
  track('赚奖品_赚星光界面_按钮点击', { 按钮名称: '助力通行证按钮' })
}

/** A pass that hasn't loaded shows only its name. */
export function PassBanners({ passes }: { passes: ReturnType<typeof usePasses> }) {
  const { assistPass, starSeason, hasAssistDot, hasStarDot } = passes
  const guard = useParentGate(useIsInIosReview())
  // Undefined both while the pass is loading and after its last step; the message has to tell
  // these cases apart. For a threshold of 8 with 5 reached, the hint counts 3 more.
  const nextTier = assistPass && nextStepOf(assistPass)
  // Only the prizes come from this step. The bar shows the season's experience against its limit,
  // not levels.
  const nextLevel = starSeason && nextStepOf(starPassOf(starSeason))

  const openStarPass = () => {
    // Ends before the click is reported or the page opened. A season that hasn't loaded isn't
    // stopped here and opens the page.
    if (starSeason?.remain_time === 0) return ToastCustom('本轮活动已结束', 1500)
    sensorsTrack('starcenter_CLICK', { btn_name: '赚星光_星光通行证banner按钮' })
    navigate('starsHelpActivity', { source: '赚奖品_赚星光界面' })
  }

  return (
    <View style={s.banners}>
      <PassBanner
        color="purple"
        picture={rocket}
        next={
          nextTier && {
            prizes: nextTier.prizes,
            done: assistPass.reached,
            goal: nextTier.threshold,
            hint: `再完成/获得${nextTier.threshold - assistPass.reached}次助力可得`,
          }
        }
        message={assistPass ? endText(hasAssistDot) : '助力通行证'}
        button="助力赚星光"
        hasDot={hasAssistDot}
        onPress={() => guard(openAssistPass)}
      />
      <PassBanner
        color="blue"
        picture={trophy}
        next={
          nextLevel && {
            prizes: nextLevel.prizes,
            done: starSeason.experience,
            goal: starSeason.experience_limit,
            hint: '完成【活动任务】即可升级',
          }
        }
        message={starSeason ? endText(hasStarPrizes(starSeason)) : '星光通行证'}
        button="限时赚星光"
        hasDot={hasStarDot}
        onPress={openStarPass}
      />
    </View>
  )
}

const s = sheet({ banners: { flexDirection: hd('column', 'row'), gap: hd(32, 24) } })
