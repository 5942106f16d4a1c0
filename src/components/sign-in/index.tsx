import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import { Image } from 'expo-image'
import { useState } from 'react'
import { Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { ExchangeConfirmModal } from '@/components/exchange-modal/ExchangeConfirmModal'
import { RealGoodsSuccessModal } from '@/components/exchange-modal/RealGoodsSuccessModal'
import { useIsInIosReview } from '@/components/hooks/useIsInIosReview'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useParentGate } from '@/components/parent-gate'
import { BACKDROP_HINT } from '@/components/rewards/looks'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { LoadState } from '@/components/ui/layout/LoadState'
import { Mascot } from '@/components/ui/Mascot'
import { type SignInDay, signInApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { navigate } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { selectIsVip, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { DayCard } from './DayCard'
import { GetTips } from './GetTips'
import { LastDayCard } from './LastDayCard'
import { cycleOf, DAILY_CYCLE, NEWCOMER_CYCLE } from './rules'
import { SignInVipModal } from './SignInVipModal'

type Props = {
  isShow: boolean
  onBackFn: () => void
  /** Called after each claim, also when the dialog has closed meanwhile. */
  successFn: (reward_id: number) => void
}

type Gift = { title: string; goodsImgNew: string }

/** The seven-day sign-in. Mount it only while it shows: each opening loads the cycle. */
export function SignInModal({ isShow, onBackFn, successFn }: Props) {
  const isVip = useAppSelector(selectIsVip)
  const guard = useParentGate(useIsInIosReview())
  const request = useRequest(['signIn'], () => signInApi.getSignInInfo().then(cycleOf))
  const [isClaimingLastDay, runLastDay] = useOneAtATime()
  const [chosen, setChosen] = useState<number>()
  const [isOffering, setIsOffering] = useState(false)
  const [isConfirming, setIsConfirming] = useState(false)
  const [wonGift, setWonGift] = useState<Gift>()
  const [wonPrizes, setWonPrizes] = useState<SignInDay['reward_info']>()

  const signType = request.data?.sign_type
  const lastDay = request.data?.reward_list[6]
  const prize = chosen === undefined ? undefined : lastDay?.reward_info[chosen]
  const chosenGift = prize && { title: prize.name, goodsImgNew: prize.icon }

  /** Resolves to whether the day's prizes were granted. */
  const claim = async (day: SignInDay, is_choice?: number) => {
    if (day.receive_type === 1 && !isVip) {
      setIsOffering(true)
      return false
    }
    const session = currentSession()
    const reward_type = day.receive_type === 0 ? 1 : 2
    const isGranted = await signInApi.postSignInfoReward({ id: day.id, reward_type, is_choice }).then(
      () => isCurrent(session),
      () => false,
    )
    if (!isGranted) return false
    successFn(day.id)
    // Marked at once, so that the same claim isn't offered again while the reload runs or after it fails.
    request.update((cycle) => ({
      ...cycle,
      reward_list: cycle.reward_list.map((one) => (one.id === day.id ? { ...one, receive_type: reward_type } : one)),
    }))
    request.reload()
    track('首页_签到_领取奖励')
    return true
  }

  const claimDay = async (day: SignInDay) => {
    if (await claim(day)) setWonPrizes(day.reward_info)
  }

  const claimGift = () =>
    runLastDay(async () => {
      if (!lastDay || !(await claim(lastDay, chosen))) return
      setIsConfirming(false)
      setWonGift(chosenGift)
    })

  const pressLastDay = () => {
    if (signType === DAILY_CYCLE && lastDay) {
      runLastDay(async () => (await claim(lastDay)) && ToastCustom('领取成功', 1500))
    } else if (signType === NEWCOMER_CYCLE) {
      if (chosenGift) setIsConfirming(true)
      else ToastCustom('您未选择任何礼品', 1500)
    }
  }

  const acceptOffer = () =>
    guard(() => {
      navigate('payCenter', { 来源: '每日签到', source: '每日签到' })
      setIsOffering(false)
      onBackFn()
    })

  const closeResult = () => {
    onBackFn()
    setWonGift(undefined)
  }

  return (
    <>
      <DialogCard
        isVisible={isShow}
        onBackdropPress={onBackFn}
        hint={BACKDROP_HINT}
        footer={wonPrizes && <GetTips prizeList={wonPrizes} hideFn={() => setWonPrizes(undefined)} />}
        style={[s.card, gradient('#1FAEFF, #0084F0')]}
      >
        <View style={s.head}>
          <Mascot mood="cheering" size={170} style={s.mascot} />
          <Text role="heading" style={s.title}>
            {signType === NEWCOMER_CYCLE ? '新人七天礼' : '每日签到礼'}
          </Text>
          <Image source={gift} style={s.gift} />
        </View>
        <View style={s.board}>
          <LoadState request={request}>
            {(cycle) => (
              <>
                <View style={s.days}>
                  {cycle.reward_list.slice(0, 6).map((day) => (
                    <DayCard key={day.days} day={day} reached={cycle.record_days} onClaim={() => claimDay(day)} />
                  ))}
                </View>
                <LastDayCard cycle={cycle} chosen={chosen} onChoose={setChosen} onClaim={pressLastDay} />
              </>
            )}
          </LoadState>
        </View>
      </DialogCard>
      {isOffering && <SignInVipModal isShow onBackFn={() => setIsOffering(false)} successFn={acceptOffer} />}
      {isConfirming && chosenGift && (
        <ExchangeConfirmModal
          show
          isSign
          goods={chosenGift}
          isBusy={isClaimingLastDay}
          hideFn={() => setIsConfirming(false)}
          changeFn={claimGift}
        />
      )}
      {wonGift && <RealGoodsSuccessModal isShow goods={wonGift} onBackFn={closeResult} />}
    </>
  )
}

const s = sheet({
  card: { alignItems: 'stretch', width: 712, marginTop: 40, padding: 16, paddingTop: 0 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly', height: 140 },
  mascot: { marginTop: -50 },
  title: { fontSize: 56, fontWeight: 'bold', color: colors.white },
  gift: { width: 130, height: 130, marginTop: -30, transform: [{ rotate: '12deg' }] },
  board: { gap: 14, minHeight: 820, padding: 18, borderRadius: 36, backgroundColor: colors.white },
  days: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 14 },
})
