/*
 * Shows the seven-day sign-in and runs its claims. The request delivers a cycle that `cycleOf` has
 * put in shape; the first six days get `dayOptions` for their claims, while day 7 is claimed
 * through `lastClaim` here. A newcomer goes from a chosen tile through a confirmation to the
 * success dialog, whereas the daily cycle claims day 7 at the press. Both sets of options refetch
 * the cycle, so the buttons follow the server's `receive_type` and no claimed flag is kept here.
 */
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import { Image } from 'expo-image'
import { useState } from 'react'
import { Text, View } from 'react-native'
import { ExchangeConfirmModal } from '@/components/exchange-modal/ExchangeConfirmModal'
import { RealGoodsSuccessModal } from '@/components/exchange-modal/RealGoodsSuccessModal'
import { useIsInIosReview } from '@/components/hooks/useIsInIosReview'
import { useParentGate } from '@/components/parent-gate'
import { BACKDROP_HINT } from '@/components/rewards/looks'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { LoadState } from '@/components/ui/layout/LoadState'
import { Mascot } from '@/components/ui/Mascot'
import { type SignInDay, signInApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { useRequest } from '@/core/api/useRequest'
import { navigate } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { DayCard } from './DayCard'
import { GetTips } from './GetTips'
import { LastDayCard } from './LastDayCard'
import { cycleOf, DAILY_CYCLE, NEWCOMER_CYCLE } from './rules'
import { SignInVipModal } from './SignInVipModal'
import { type ClaimOptions, useDayClaim } from './useDayClaim'

type Props = {
  isShow: boolean
  onBackFn: () => void
  /** Called after each claim, also when the dialog has closed meanwhile. */
  successFn: (reward_id: number) => void
}

/**
 * The shape in which the confirmation and the success dialog take their goods.
 */
type Gift = { title: string; goodsImgNew: string }

/** The newcomer's gift at this position of the last day's list. */
function giftOf(day: SignInDay | undefined, choice: number | undefined): Gift | undefined {
  // Position 0 is a valid choice, hence the comparison with undefined. A missing day or a position
  // past the end of its list gives no gift.
  const prize = choice === undefined ? undefined : day?.reward_info[choice]
  return prize && { title: prize.name, goodsImgNew: prize.icon }
}

/** The seven-day sign-in. Mount it only while it shows: each opening loads the cycle. */
export function SignInModal({ isShow, onBackFn, successFn }: Props) {
  const guard = useParentGate(useIsInIosReview())
  const request = useRequest([signInApi.getSignInInfo], () => signInApi.getSignInInfo().then(cycleOf))
  // Position in the last day's `reward_info`. It stays set when the confirmation is cancelled, so
  // the tile remains framed.
  const [chosen, setChosen] = useState<number>()
  const [isOffering, setIsOffering] = useState(false)
  const [isConfirming, setIsConfirming] = useState(false)
  // Being set is what shows the success dialog. It is a copy, so it doesn't change with `chosen`
  // or with a refetched cycle.
  const [wonGift, setWonGift] = useState<Gift>()
  // Prizes of the claim just made on one of the first six days; they show in the dialog's footer
  // until `hideFn` clears them.
  const [wonPrizes, setWonPrizes] = useState<SignInDay['reward_info']>()

  const signType = request.data?.sign_type
  // Undefined while the cycle loads and when the server sends fewer than seven days.
  const lastDay = request.data?.reward_list[6]
  const chosenGift = giftOf(lastDay, chosen)

  const options = {
    reload: [() => refetch(signInApi.getSignInInfo)],
    // Reached when someone without membership claims a day for the second time.
    onOffer: () => setIsOffering(true),
    onGranted: successFn,
  }
  const dayOptions: ClaimOptions = { ...options, onDone: (_, day) => setWonPrizes(day.reward_info) }
  // `choice` tells whether the confirmation is open at the time. If it has closed before the
  // answer arrives, the result goes to `onLate`, which shows a toast instead of opening a success
  // dialog over whatever the user is doing by then.
  const lastClaim = useDayClaim({
    ...options,
    name: 'signIn last',
    choice: isConfirming,
    onEnd: () => setIsConfirming(false),
    // A claim without a position comes from the daily cycle and gets a toast. Otherwise the gift
    // is looked up with the day and position that were sent, not with the current `chosen`, which
    // may have changed since.
    onDone: (_, day, choice) =>
      choice === undefined ? ToastCustom('领取成功', 1500) : setWonGift(giftOf(day, choice)),
    onLate: (_, day, choice) => ToastCustom(`${giftOf(day, choice)?.title ?? ''}领取成功`, 1500),
  })

  // The daily cycle claims at once and sends no position. For a newcomer this press sends nothing:
  // it opens the confirmation, whose `changeFn` makes the claim.
  const pressLastDay = () => {
    if (signType === DAILY_CYCLE && lastDay) lastClaim.claim(lastDay)
    else if (signType === NEWCOMER_CYCLE) {
      if (chosenGift) setIsConfirming(true)
      else ToastCustom('您未选择任何礼品', 1500)
    }
  }

  // Leaving for the payment page and closing both dialogs happen inside the guarded callback, so
  // the offer stays open for as long as the guard hasn't run it.
  const acceptOffer = () =>
    guard(() => {
      navigate('payCenter', { 来源: '每日签到', source: '每日签到' })
      setIsOffering(false)
      onBackFn()
    })

  // Closing the success dialog also closes the sign-in behind it.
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
                    <DayCard key={day.days} day={day} reached={cycle.record_days} options={dayOptions} />
                  ))}
                </View>
                <LastDayCard
                  cycle={cycle}
                  chosen={chosen}
                  isBusy={lastClaim.isBusy}
                  onChoose={setChosen}
                  onClaim={pressLastDay}
                />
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
          isBusy={lastClaim.isBusy}
          hideFn={() => setIsConfirming(false)}
          changeFn={() => lastDay && lastClaim.claim(lastDay, chosen)}
        />
      )}
      {wonGift && <RealGoodsSuccessModal isShow goods={wonGift} onBackFn={closeResult} />}
    </>
  )
}

/**
 * The negative top margins let the mascot, 170 high in a head of 140, and the gift rise above the
 * head. The board's minimum height keeps the card large while the days are still loading.
 */
const s = sheet({
  card: { alignItems: 'stretch', width: 712, marginTop: 40, padding: 16, paddingTop: 0 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly', height: 140 },
  mascot: { marginTop: -50 },
  title: { fontSize: 56, fontWeight: 'bold', color: colors.white },
  gift: { width: 130, height: 130, marginTop: -30, transform: [{ rotate: '12deg' }] },
  board: { gap: 14, minHeight: 820, padding: 18, borderRadius: 36, backgroundColor: colors.white },
  days: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 14 },
})
