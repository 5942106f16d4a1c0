/*
 * Assembles the star pass page: the hero, the card with prizes and tasks, and the dialogs above
 * them. The season comes from `useStarSeason`; the pass, the prize claim, the wish state and the
 * end notice are derived from it, while the tasks are loaded beside it. One `dialog` value opens
 * the rules, wish or VIP dialog, whereas received prizes and the season's end show on the state of
 * their own hooks. After a prize claim the season is refetched.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { useSensorsEnterPage } from '@/analytics/pageHooks'
import { sensorsTrack } from '@/analytics/sensors'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { LoadState } from '@/components/ui/layout/LoadState'
import { PrizeReceivedModal } from '@/components/vip-help/PrizeReceivedModal'
import { VipPrizeModal } from '@/components/vip-help/VipPrizeModal'
import { type PrizeItem, starMallApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { navigate, useBack } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { vipTotalsOf } from '@/core/rewards/prizes'
import { starPassOf } from '@/core/rewards/seasons'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { useSeasonEnd } from '../deadline'
import { PassScreen } from '../PassScreen'
import { RulesButton } from '../RulesButton'
import { SeasonEndDialog } from '../SeasonEndDialog'
import { usePrizeClaim } from '../usePrizeClaim'
import { Hero } from './Hero'
import { BLUE } from './looks'
import { PassCard } from './PassCard'
import { StarsHelpRuleModal } from './StarsHelpRuleModal'
import { refetchWithSeason, useActivityTasks } from './tasks/useActivityTasks'
import { trackPress } from './trackPress'
import { useStarSeason } from './useStarSeason'
import { WishListModal } from './wish/WishListModal'

/**
 * The press is tracked before the request is sent, so it counts even if the claim fails.
 */
function requestPrizes(ids: number[]) {
  trackPress('全部领取按钮_活动奖励')
  return starMallApi.postStarAward(ids)
}

export default function StarsHelpActivityPage() {
  useSensorsEnterPage('starshelpactivity_ENTER')
  const back = useBack()
  const { bottom } = useScreenInsets()
  const { season, progress, setWish } = useStarSeason()
  const { data } = season
  const pass = data && starPassOf(data)
  // False while the season is still missing, so `pressWish` then goes on to reload it instead of
  // reporting a claimed prize.
  const isWishClaimed = data !== undefined && data.is_special_show.wish_choice_id > 0
  // The season's reload is passed in so that `reloadWithSeason` can retry both requests together.
  const tasks = useActivityTasks(season.reload)
  const end = useSeasonEnd(data)
  const prizes = usePrizeClaim(pass, {
    name: 'starPrizes',
    request: requestPrizes,
    // The ids are sent as one string: [3, 4] becomes "3,4".
    onClaimed: (ids) => sensorsTrack('starshelp_prize_get', { prize_id: ids.join(',') }),
    reload: () => refetch(starMallApi.getStarActiveInfo),
  })
  // A single value for three dialogs, so opening one replaces another and `close` serves them all.
  const [dialog, setDialog] = useState<'rules' | 'wish' | 'vip'>()
  const close = () => setDialog(undefined)

  const pressWish = () => {
    if (isWishClaimed) return ToastCustom(`您已经领取了大奖-${data?.wishPrize?.item_name ?? ''}`, 2000)
    trackPress('心愿单按钮')
    if (data) setDialog('wish')
    else season.reload()
  }

  // `setWish` changes the season already loaded, so the page has the new pick without a reload.
  const keepWish = (prize: PrizeItem) => {
    close()
    setWish(prize)
    ToastCustom(`您已选择【${prize.item_name}】为兑换奖励`, 1500)
  }

  // Users with VIP go straight to the payment page, others first see the prizes that VIP would
  // add. Without a loaded pass the dialog opens too, so `vipTotalsOf` is also called with
  // undefined.
  const pressVip = () => {
    trackPress('开通vip按钮', { target_page: 'VIP_支付页' })
    if (pass?.hasVip) navigate('payCenter', { source: '星光通行证_首页' })
    else setDialog('vip')
  }

  const pressRules = () => {
    trackPress('帮助说明按钮')
    setDialog('rules')
  }

  // Confirming the notice and tapping beside it both end here, so the page can't be used further
  // once the notice is answered.
  const leave = () => {
    end.dismissNotice()
    back()
  }

  // `LoadState` gets the season's request with its `reload` replaced, so a retry there fetches the
  // tasks as well. A season with no award levels counts as empty. The wish dialog also checks
  // `data`, because it reads the level and prizes straight from it.
  return (
    <PassScreen title="星光通行证" ground={`#1466E0, ${BLUE} 40%`}>
      <Hero season={data} onWish={pressWish} onVip={pressVip} />
      <View style={[s.card, { marginBottom: bottom + scaleSize(20) }]}>
        <LoadState
          request={{ ...season, reload: tasks.reloadWithSeason }}
          empty="活动暂未开放"
          isEmpty={({ award_info_list }) => award_info_list.length === 0}
        >
          {(loaded) => (
            <PassCard
              pass={starPassOf(loaded)}
              progress={progress}
              limit={loaded.experience_limit}
              prizes={prizes}
              tasks={tasks}
            />
          )}
        </LoadState>
        <RulesButton onPress={pressRules} style={s.rules} />
      </View>

      {dialog === 'rules' && <StarsHelpRuleModal isShow backDropFn={close} />}
      {dialog === 'vip' && <VipPrizeModal isShow {...vipTotalsOf(pass)} backDropFn={close} />}
      {dialog === 'wish' && data && (
        <WishListModal
          isShow
          prizeList={data.is_special_show.star_award}
          prizeLv={data.is_special_show.star_lv}
          myLv={data.lv}
          wishPrize={data.wishPrize}
          isClaimed={isWishClaimed}
          backDropFn={close}
          checkFn={keepWish}
          successFn={refetchWithSeason}
        />
      )}
      {prizes.received && <PrizeReceivedModal isShow prizeList={prizes.received} backDropFn={prizes.closeReceived} />}
      {end.showsNotice && <SeasonEndDialog isShow color={BLUE} onConfirm={leave} onBackdropPress={leave} />}
    </PassScreen>
  )
}

/**
 * The rules button's corner of 34 is the card's 40 less its border of 6, so it follows the inner
 * edge.
 */
const s = sheet({
  card: {
    flex: 1,
    marginHorizontal: SIDE_SPACE,
    borderWidth: 6,
    borderRadius: 40,
    borderColor: '#A4DFFF',
    backgroundColor: colors.white,
  },
  rules: { zIndex: 2, borderTopRightRadius: 34, backgroundColor: BLUE },
})
