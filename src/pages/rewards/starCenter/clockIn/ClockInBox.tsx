import { useEffect, useState } from 'react'
import { Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { useBriefly } from '@/components/hooks/useBriefly'
import { ORANGE } from '@/components/rewards/looks'
import { ToggleSwitch } from '@/components/ui/controls/ToggleSwitch'
import { LoadFailure } from '@/components/ui/layout/LoadState'
import { ServerImage } from '@/components/ui/ServerImage'
import { useAction } from '@/core/actions/useAction'
import { clockInApi } from '@/core/api'
import { ToastCustom } from '@/core/ports/toast'
import { isShortOf } from '@/core/rewards/goods'
import { goLogin } from '@/core/session/goLogin'
import { send } from '@/core/session/send'
import { settings } from '@/core/settings'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { completeDailyTask } from '@/core/user/completeTask'
import { confirmDoubleStars } from '@/core/user/useIsMember'
import { onceWithin } from '@/core/utils/onceWithin'
import { numberOf } from '@/core/utils/safe'
import { os } from '@/platform/os'
import { ClockInButton } from './ClockInButton'
import { ClockInSuccessModal } from './ClockInSuccessModal'
import { DayCells } from './DayCells'
import {
  ClockInGiftTipsModal,
  RemediationConfirmModal,
  RemediationFirstModal,
  RemediationSuccessModal,
} from './NoticeDialogs'
import { baseStarsOf, LAST_DAY, MISSED, missedIn, REWARDED } from './rules'
import { TitleRow } from './TitleRow'
import { loadWeek, useWeek } from './useWeek'

/** Both the clock-in and the make-up change the week. */
const CLOCK_IN = 'clockIn'

type Props = {
  /** Undefined until it has loaded. */
  userStars: number | undefined
  switchStatus: boolean
  /** The switch's last change is being saved. */
  isSwitchBusy: boolean
  permissionChecked: boolean
  /** `wasOn` is the switch's state before the change. */
  switchChange?: (wasOn: boolean, byUser: boolean) => void
  onNoPermisson?: (isOn: boolean) => void
  /** Called after each render. */
  closeDailyStatusFn?: () => void
  /** Hides the reminder switch and makes the button's label pulse. */
  isGuide?: boolean
}

export function ClockInBox(props: Props) {
  const { userStars, isSwitchBusy, switchChange, closeDailyStatusFn, isGuide = false } = props
  const isLogin = useAppSelector(selectIsLogin)
  const { week, isDb, giftText, hasFailed, reload } = useWeek()
  const [isFirstTap] = useState(() => onceWithin(3000))
  const [reward, setReward] = useState<{ starsType: 1 | 2; starsNormal: number }>()
  const [makeUpDialog, setMakeUpDialog] = useState<'first' | 'confirm'>()
  const [madeUpStars, showMadeUp] = useBriefly<number>(2000)
  const [showsGift, showGift] = useBriefly<true>(2000)
  useEffect(() => {
    closeDailyStatusFn?.()
  })
  // Also for a clock-in whose response was lost.
  useEffect(() => {
    if (week.isClockedToday) completeDailyTask('clockedIn')
  }, [week.isClockedToday])

  const closeMakeUp = () => setMakeUpDialog(undefined)

  /** 1 clocks in, 2 claims the seven-day reward. */
  const earning = useAction(
    (starsType: 1 | 2, member: { isDb: boolean }) =>
      starsType === 1 ? clockInApi.clockingIn(member) : clockInApi.postClockInReward(member),
    {
      name: CLOCK_IN,
      grants: 'stars',
      reload: [reload],
      onGranted: (_, starsType) => {
        if (starsType === 1) completeDailyTask('clockedIn')
        track(`状态_星光中心页_${starsType === 1 ? '打卡' : '领取连续打卡奖励'}成功`)
      },
      onDone: (answer, starsType, member) =>
        setReward({ starsType, starsNormal: baseStarsOf(answer?.notify_text, member.isDb) }),
    },
  )
  const makingUp = useAction((_missed: number) => clockInApi.remediation({ isDb }), {
    name: CLOCK_IN,
    grants: 'stars',
    reload: [reload],
    choice: makeUpDialog,
    onEnd: closeMakeUp,
    onGranted: () => track('状态_星光中心页_补卡成功'),
    onDone: (answer) => showMadeUp(numberOf(answer?.stars)),
    onLate: (_, missed) => {
      ToastCustom('补卡成功！', 1500)
      // Asked for again while nobody knew that it was done.
      if (missed === missedIn(week)) closeMakeUp()
    },
    findAnswer: async (missed) => {
      const now = await loadWeek(isDb)
      return missedIn(now) < missed ? { stars: now.dayStars } : undefined
    },
    itemOf: (missed) => missed,
  })

  /** A member has a path of its own, which pays double. */
  const earn = async (starsType: 1 | 2) => {
    const isDb = await confirmDoubleStars()
    if (isDb !== undefined) earning.run(starsType, { isDb })
  }
  const press = () => {
    if (!isLogin) return goLogin('星光中心页立即签到按钮')
    if (earning.isBusy) return
    if (isFirstTap()) send(() => (os === 'ios' ? clockInApi.noticeClockIos() : clockInApi.noticeClock()))

    const isLastDay = week.today === LAST_DAY
    if (!week.isClockedToday) {
      track('点击_星光中心页_打卡', { 按钮名称: '立即签到' })
      if (isLastDay && week.days[LAST_DAY - 1]?.record_type === MISSED) setMakeUpDialog('first')
      else earn(1)
    } else if (isLastDay && week.days[LAST_DAY]?.record_type !== REWARDED) {
      earn(2)
    }
  }

  const makeUp = () => {
    track('点击_补卡弹窗_确定')
    track('点击_星光中心页_补卡')
    if (makingUp.isInDoubt || !isShortOf(week.repairStars, userStars)) return makingUp.run(missedIn(week))
    closeMakeUp()
    ToastCustom('星光值不足', 2000)
  }
  const cancelMakeUp = () => {
    track('点击_补卡弹窗_取消')
    closeMakeUp()
  }

  const tapGift = () => {
    track('点击_星光中心页_礼物图标')
    showGift(true)
  }

  return (
    <View style={s.box}>
      <TitleRow isDb={isDb}>
        {!isGuide && (
          <View aria-busy={isSwitchBusy} style={isSwitchBusy && s.busy}>
            <ToggleSwitch
              aria-label="签到提醒"
              checked={props.switchStatus}
              permissionChecked={props.permissionChecked}
              onValueChange={(isOn, byUser) => switchChange?.(!isOn, byUser)}
              onNoPermisson={props.onNoPermisson}
            />
          </View>
        )}
      </TitleRow>
      {hasFailed ? (
        <LoadFailure onRetry={reload} />
      ) : (
        <>
          <DayCells week={week} onMissed={() => makingUp.isSending || setMakeUpDialog('confirm')} onGift={tapGift} />
          <View style={s.streak}>
            <ServerImage source={`${settings.resourceOrigin}/app/clockInDaysBg.png`} style={s.streakGround} />
            <Text style={s.streakText}>
              你已连续签到<Text style={s.days}>{week.today < 0 ? '--' : week.streak}</Text>天
            </Text>
          </View>
          <ClockInButton week={week} isBusy={earning.isBusy} isPulsing={isGuide} onPress={press} />
        </>
      )}
      {reward && <ClockInSuccessModal show {...reward} isDb={isDb} hideFn={() => setReward(undefined)} />}
      {showsGift && <ClockInGiftTipsModal show tips={giftText} />}
      {makeUpDialog === 'first' && <RemediationFirstModal show hideFn={closeMakeUp} />}
      {makeUpDialog === 'confirm' && (
        <RemediationConfirmModal
          show
          stars={week.repairStars}
          isBusy={makingUp.isBusy}
          isSending={makingUp.isSending}
          hideFn={cancelMakeUp}
          successFn={makeUp}
        />
      )}
      {madeUpStars !== undefined && <RemediationSuccessModal show stars={madeUpStars} />}
    </View>
  )
}

const s = sheet({
  busy: { opacity: 0.5, pointerEvents: 'none' },
  box: { gap: 20, padding: 28, borderRadius: 36, backgroundColor: colors.card },
  streak: { alignItems: 'center', justifyContent: 'center', height: 64, marginTop: -12 },
  streakGround: { position: 'absolute', width: 480, height: 64 },
  streakText: { fontSize: 28, color: colors.text },
  days: { fontSize: 40, fontWeight: 'bold', color: ORANGE },
})
