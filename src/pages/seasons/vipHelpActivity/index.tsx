/*
 * Draws the assist pass from one hook that loads the season, the user's rights and the quota. The
 * season and the assist count are combined into `pass`, which feeds the tier rows, the claim
 * button and the VIP dialog. Four dialogs share a single state value, while the received-prizes
 * and season-end dialogs follow their own hooks and can appear whatever that value is. The help
 * dialog gets the hook's full `reload` as its success callback, whereas a prize claim names only
 * the season info for refetching.
 */
import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { track } from '@/analytics/events'
import { useSensorsEnterPage, useZhugeEnterPage } from '@/analytics/pageHooks'
import { sensorsTrack } from '@/analytics/sensors'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { LoadRow, LoadState } from '@/components/ui/layout/LoadState'
import { InviteHelpModal } from '@/components/vip-help/InviteHelpModal'
import { PrizeReceivedModal } from '@/components/vip-help/PrizeReceivedModal'
import { VipPrizeModal } from '@/components/vip-help/VipPrizeModal'
import { starMallApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { useParams } from '@/core/navigation'
import { vipTotalsOf } from '@/core/rewards/prizes'
import { assistPassOf } from '@/core/rewards/seasons'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { useSeasonEnd } from '../deadline'
import { PassScreen } from '../PassScreen'
import { RulesButton } from '../RulesButton'
import { usePrizeClaim } from '../usePrizeClaim'
import { ColumnTitles } from './ColumnTitles'
import { ActivityEndModal, VipHelpRuleModal } from './dialogs'
import { HelpCodeModal } from './HelpCodeModal'
import { Hero } from './Hero'
import { SpecialPrize } from './SpecialPrize'
import { TierRows } from './TierRows'
import { useAssistSeason } from './useAssistSeason'

/**
 * One value holds the open dialog, so these four exclude each other; undefined means that none is
 * open.
 */
type Dialog = 'rules' | 'invite' | 'help' | 'vip'

/**
 * Reports a press to both analytics channels, each with its own event name and the button's label
 * as the property.
 */
function trackPress(name: string) {
  sensorsTrack('viphelpactivity_CLICK', { btn_name: name })
  track('助力通行证_界面_按钮点击', { 按钮名称: name })
}

/**
 * The press is tracked before the request is sent, so a claim that fails is counted as well.
 */
function requestPrizes(ids: number[]) {
  trackPress('一键领取按钮')
  return starMallApi.postAssistAward(ids)
}

export default function VipHelpActivityPage() {
  useSensorsEnterPage('viphelpactivity_ENTER')
  useZhugeEnterPage('助力通行证_进入界面')
  const params = useParams('vipHelpActivity')
  const { bottom } = useScreenInsets()
  const { season, rights, quota, reload } = useAssistSeason()
  // Stays undefined until the rights have arrived, which keeps "not known yet" apart from a real
  // count of 0. The retry row below depends on that difference.
  const assistCount = rights.data?.assisted_times
  // Without a count the pass is built for 0 assists, so the tiers need only the season to be
  // drawn. Without a season the pass is undefined.
  const pass = season.data && assistPassOf(season.data, assistCount ?? 0)
  const end = useSeasonEnd(season.data)
  const prizes = usePrizeClaim(pass, {
    name: 'assistPrizes',
    request: requestPrizes,
    // Names the season by the same function that stands in its request key in `useAssistSeason`,
    // so the two must be changed together.
    reload: () => refetch(starMallApi.getAssistSeasonInfo),
  })

  const [dialog, setDialog] = useState<Dialog>()
  // Depends on the identity of `params`: a new object with `openHelp` set opens the help dialog
  // again, even after the user has closed it.
  useEffect(() => {
    if (params.openHelp) setDialog('help')
  }, [params])
  // The outer call runs during render and only returns the handler, so nothing is tracked or
  // opened until the press. The rules button sets the state directly and does not pass through
  // here.
  const open = (name: Dialog, button: string) => () => {
    trackPress(button)
    setDialog(name)
  }
  const close = () => setDialog(undefined)

  // Claiming needs a claimable prize and a season that has not ended. The retry row needs a failed
  // rights request and no count, so a failed refresh that still has its data shows no row.
  // `LoadState` gets the season's state but `pass` as its data, and its `reload` is replaced by
  // the one that covers all three requests. Until the quota is known, `limitStatus` is true, so
  // the help dialog does not begin as if stars were lacking.
  return (
    <PassScreen title="助力通行证" ground="#B391FB, #6666FF">
      <Hero
        deadline={season.data?.deadline}
        assistCount={assistCount}
        canClaim={prizes.hasClaimable && !end.hasEnded}
        isClaiming={prizes.isBusy}
        onClaim={prizes.claim}
        onHelp={open('help', '帮助助力按钮')}
        onInvite={open('invite', '邀请助力按钮')}
      />
      <View style={[s.card, { marginBottom: bottom }]}>
        <ColumnTitles onActivate={pass && !pass.hasVip ? open('vip', '年卡vip激活按钮') : undefined} />
        {assistCount === undefined && rights.hasFailed && (
          <View style={s.retry}>
            <LoadRow isLoading={false} onRetry={rights.reload} />
          </View>
        )}
        <View style={s.tiers}>
          <LoadState request={{ ...season, data: pass, reload }} tone="dark">
            {(loaded) => <TierRows pass={loaded} />}
          </LoadState>
          <RulesButton onPress={() => setDialog('rules')} style={s.rules} />
        </View>
      </View>
      {season.data && <SpecialPrize tier={season.data.is_special_show} />}

      <HelpCodeModal
        isShow={dialog === 'help'}
        assistNums={quota?.left}
        limitStatus={quota?.hasEnoughStars ?? true}
        onBackdrop={close}
        successFn={reload}
      />
      {dialog === 'rules' && <VipHelpRuleModal isShow backDropFn={close} />}
      {dialog === 'invite' && <InviteHelpModal isShow inviteCode={rights.data?.invite_code ?? ''} backDropFn={close} />}
      {dialog === 'vip' && <VipPrizeModal isShow isViphelp {...vipTotalsOf(pass)} backDropFn={close} />}
      {prizes.received && <PrizeReceivedModal isShow prizeList={prizes.received} backDropFn={prizes.closeReceived} />}
      {end.showsNotice && <ActivityEndModal isShow confirm={end.dismissNotice} />}
    </PassScreen>
  )
}

const s = sheet({
  card: { flex: 1, overflow: 'hidden', marginHorizontal: SIDE_SPACE, borderRadius: 40, backgroundColor: '#5038CE' },
  retry: { padding: 12, backgroundColor: colors.white },
  tiers: { flex: 1 },
  rules: { backgroundColor: '#7875FE' },
})
