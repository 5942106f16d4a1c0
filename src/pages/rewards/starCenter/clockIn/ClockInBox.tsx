import { Image } from 'expo-image'
import { useEffect, useState } from 'react'
import { Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { useBriefly } from '@/components/hooks/useBriefly'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { ORANGE } from '@/components/rewards/looks'
import { ToggleSwitch } from '@/components/ui/controls/ToggleSwitch'
import { LoadFailure } from '@/components/ui/layout/LoadState'
import { clockInApi } from '@/core/api'
import { ToastCustom } from '@/core/ports/toast'
import { isShortOf } from '@/core/rewards/goods'
import { goLogin } from '@/core/session/goLogin'
import { settings } from '@/core/settings'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { completeTask } from '@/core/user/completeTask'
import { onceWithin } from '@/core/utils/onceWithin'
import { numberOf } from '@/core/utils/safe'
import { os } from '@/platform/os'
import { toastRefusal } from '../../toastRefusal'
import { ClockInButton } from './ClockInButton'
import { ClockInSuccessModal } from './ClockInSuccessModal'
import { DayCells } from './DayCells'
import {
  ClockInGiftTipsModal,
  RemediationConfirmModal,
  RemediationFirstModal,
  RemediationSuccessModal,
} from './NoticeDialogs'
import { baseStarsOf, LAST_DAY, MISSED, REWARDED } from './rules'
import { TitleRow } from './TitleRow'
import { useWeek } from './useWeek'

type Props = {
  /** Undefined until it has loaded. */
  userStars: number | undefined
  switchStatus: boolean
  permissionChecked: boolean
  /** `wasOn` is the switch's state before the change. */
  switchChange?: (wasOn: boolean, byUser: boolean) => void
  onNoPermisson?: (isOn: boolean) => void
  /** Called after each render. */
  closeDailyStatusFn?: () => void
  /** Called after a clock-in and after the seven-day reward. */
  clockInFn?: () => void
  remediationFn?: () => void
  /** Hides the reminder switch and makes the button's label pulse. */
  isGuide?: boolean
}

export function ClockInBox(props: Props) {
  const { userStars, switchChange, clockInFn, remediationFn, closeDailyStatusFn, isGuide = false } = props
  const isLogin = useAppSelector(selectIsLogin)
  const { week, isDb, giftText, hasFailed, reload, markClocked } = useWeek()
  const [isFirstTap] = useState(() => onceWithin(3000))
  const [isClockingIn, runClockIn] = useOneAtATime()
  const [, runWeekReward] = useOneAtATime()
  const [isMakingUp, runMakeUp] = useOneAtATime()
  const [reward, setReward] = useState<{ starsType: 1 | 2; starsNormal: number }>()
  const [makeUpDialog, setMakeUpDialog] = useState<'first' | 'confirm'>()
  const [madeUpStars, showMadeUp] = useBriefly<number>(2000)
  const [showsGift, showGift] = useBriefly<true>(2000)
  useEffect(() => {
    closeDailyStatusFn?.()
  })

  const clockIn = async () => {
    const { notify_text } = await clockInApi.clockingIn({ isDb })
    track('状态_星光中心页_打卡成功')
    completeTask('clockedIn').then(() => clockInFn?.())
    markClocked()
    setReward({ starsType: 1, starsNormal: baseStarsOf(notify_text, isDb) })
  }

  const claimWeekReward = async () => {
    track('状态_星光中心页_领取连续打卡奖励成功')
    const { notify_text } = await clockInApi.postClockInReward({ isDb })
    clockInFn?.()
    setReward({ starsType: 2, starsNormal: baseStarsOf(notify_text, isDb) })
  }

  const press = () => {
    if (!isFirstTap()) return
    if (!isLogin) return goLogin('星光中心页立即签到按钮')
    if (isClockingIn) return
    const notify = os === 'ios' ? clockInApi.noticeClockIos : clockInApi.noticeClock
    notify().catch(() => {})

    const isLastDay = week.today === LAST_DAY
    if (!week.isClockedToday) {
      track('点击_星光中心页_打卡', { 按钮名称: '立即签到' })
      if (isLastDay && week.days[LAST_DAY - 1]?.record_type === MISSED) setMakeUpDialog('first')
      else runClockIn(() => clockIn().catch(() => {}))
    } else if (isLastDay && week.days[LAST_DAY]?.record_type !== REWARDED) {
      runWeekReward(() => claimWeekReward().catch(() => {}))
    }
  }

  const closeMakeUp = () => setMakeUpDialog(undefined)

  const makeUp = async () => {
    track('点击_补卡弹窗_确定')
    track('点击_星光中心页_补卡')
    if (isShortOf(week.repairStars, userStars)) return ToastCustom('星光值不足', 2000)
    const { stars } = await clockInApi.remediation({ isDb })
    track('状态_星光中心页_补卡成功')
    remediationFn?.()
    showMadeUp(numberOf(stars))
    reload()
  }
  const cancelMakeUp = () => {
    track('点击_补卡弹窗_取消')
    closeMakeUp()
  }

  const tapGift = () => {
    track('点击_星光中心页_礼物图标')
    showGift(true)
  }
  const closeReward = () => {
    reload()
    setReward(undefined)
  }

  return (
    <View style={s.box}>
      <TitleRow isDb={isDb}>
        {!isGuide && (
          <ToggleSwitch
            aria-label="签到提醒"
            checked={props.switchStatus}
            permissionChecked={props.permissionChecked}
            onValueChange={(isOn, byUser) => switchChange?.(!isOn, byUser)}
            onNoPermisson={props.onNoPermisson}
          />
        )}
      </TitleRow>
      {hasFailed ? (
        <LoadFailure onRetry={reload} />
      ) : (
        <>
          <DayCells week={week} onMissed={() => setMakeUpDialog('confirm')} onGift={tapGift} />
          <View style={s.streak}>
            <Image source={`${settings.resourceOrigin}/app/clockInDaysBg.png`} style={s.streakGround} />
            <Text style={s.streakText}>
              你已连续签到<Text style={s.days}>{week.today < 0 ? '--' : week.streak}</Text>天
            </Text>
          </View>
          <ClockInButton week={week} isBusy={isClockingIn} isPulsing={isGuide} onPress={press} />
        </>
      )}
      {reward && <ClockInSuccessModal show {...reward} isDb={isDb} hideFn={closeReward} />}
      {showsGift && <ClockInGiftTipsModal show tips={giftText} />}
      {makeUpDialog === 'first' && <RemediationFirstModal show hideFn={closeMakeUp} />}
      {makeUpDialog === 'confirm' && (
        <RemediationConfirmModal
          show
          stars={week.repairStars}
          isBusy={isMakingUp}
          hideFn={cancelMakeUp}
          successFn={() => runMakeUp(() => makeUp().catch(toastRefusal).then(closeMakeUp))}
        />
      )}
      {madeUpStars !== undefined && <RemediationSuccessModal show stars={madeUpStars} />}
    </View>
  )
}

const s = sheet({
  box: { gap: 20, padding: 28, borderRadius: 36, backgroundColor: colors.card },
  streak: { alignItems: 'center', justifyContent: 'center', height: 64, marginTop: -12 },
  streakGround: { position: 'absolute', width: 480, height: 64 },
  streakText: { fontSize: 28, color: colors.text },
  days: { fontSize: 40, fontWeight: 'bold', color: ORANGE },
})
