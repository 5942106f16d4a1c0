/*
 * Shows the medals earned as a sum that ends in stars, with a button to exchange them. `MedalCard`
 * owns the title, the rules dialog and the choice between loading row and content, while
 * `Exchange` draws the sum once a summary is there. The request and the claim come from outside as
 * props; the one state kept here is whether the rules are open. A press on the claim button hands
 * the whole summary back to `claim`.
 */
import star from '@lobehub/fluent-emoji-3d/assets/2b50.webp'
import { Image } from 'expo-image'
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark'
import { Fragment, useState } from 'react'
import { ActivityIndicator, Pressable, Text, View } from 'react-native'
import { LevelMedal } from '@/components/level-medal'
import { LineIcon } from '@/components/ui/LineIcon'
import { LoadRow } from '@/components/ui/layout/LoadState'
import type { MedalSummary } from '@/core/api'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { numberOf } from '@/core/utils/safe'
import { INK } from '../palette'
import { RewardRuleMask } from './RewardRuleMask'
import { shownMedals } from './rules'
import type { Medals } from './useMedals'

/**
 * Picks its fields from `Medals`, so a change to the hook's types shows up here at compile time.
 * The page spreads the hook's whole result into this component.
 */
type Props = Pick<Medals, 'request' | 'claim' | 'isClaiming'> & { title: string }

/**
 * `request` is taken out and the rest is handed to `Exchange`. Data is tested before the loading
 * state, so a reload that still has data keeps the sum on screen, and the loading row with its
 * retry appears just when there is none.
 */
export function MedalCard({ title, request, ...exchange }: Props) {
  const [areRulesShown, setAreRulesShown] = useState(false)
  return (
    <>
      <Pressable
        role="button"
        aria-label={`${title} 奖励规则`}
        onPress={() => setAreRulesShown(true)}
        style={s.titleRow}
      >
        <Text style={s.title}>{title}</Text>
        <LineIcon of={CircleQuestionMark} size={32} color={colors.textSecondary} />
      </Pressable>
      {request.data ? (
        <Exchange {...exchange} summary={request.data} />
      ) : (
        <LoadRow isLoading={request.isFetching} onRetry={request.reload} />
      )}
      <RewardRuleMask isShow={areRulesShown} hideModal={() => setAreRulesShown(false)} />
    </>
  )
}

type ExchangeProps = Pick<Medals, 'claim' | 'isClaiming'> & { summary: MedalSummary }

/** What the medals are worth in stars. */
function Exchange({ summary, claim, isClaiming }: ExchangeProps) {
  // Decides the colours alone: at 0 the button is grey with dark text and spinner, at any other
  // value orange with white ones.
  const worth = numberOf(summary.total_star_value)
  // A plus sign precedes each medal but the first, so two medals read "a + b = stars". An empty
  // list leaves just the equals sign and the star.
  return (
    <View style={s.body}>
      <View style={s.sum}>
        {shownMedals(summary.medals).map(({ level, num, color }, index) => (
          <Fragment key={index}>
            {index > 0 && <Text style={s.sign}>+</Text>}
            <View style={s.term}>
              <LevelMedal level={level} size={64} />
              <Text style={[s.count, { color }]}>x{num}</Text>
            </View>
          </Fragment>
        ))}
        <Text style={s.sign}>=</Text>
        <View style={s.term}>
          <Image source={star} style={s.star} />
          <Text style={[s.count, s.worth]}>x{worth}</Text>
        </View>
      </View>
      <Pressable
        role="button"
        aria-busy={isClaiming}
        onPress={() => claim(summary)}
        style={[s.claim, worth !== 0 && s.claimable]}
      >
        {isClaiming && <ActivityIndicator color={worth === 0 ? colors.text : colors.white} />}
        <Text style={[s.claimText, worth !== 0 && s.claimableText]}>领取</Text>
      </Pressable>
    </View>
  )
}

/**
 * The bottom margin of 36 on `sign` lifts the centred sign by half of that, 18, about to the
 * middle of the 64-unit medals instead of the middle of medal and count together.
 */
const s = sheet({
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { fontSize: 28, fontWeight: 'bold', color: INK },
  body: hd({ flexDirection: 'row', alignItems: 'center', gap: 24 }, { flex: 1, gap: 24 }),
  sum: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  term: { alignItems: 'center', gap: 4 },
  sign: { marginBottom: 36, fontSize: 28, color: colors.textSecondary },
  star: { width: 64, height: 64 },
  count: { fontSize: 26, fontWeight: 'bold' },
  worth: { color: '#E08600' },
  claim: {
    flexDirection: 'row',
    gap: 12,
    alignItems: 'center',
    justifyContent: 'center',
    height: hd(76, 100),
    paddingHorizontal: 36,
    borderRadius: 50,
    backgroundColor: '#e6e6e6',
  },
  claimable: { backgroundColor: '#ff764a' },
  claimText: { fontSize: 30, fontWeight: 'bold', color: colors.text },
  claimableText: { color: colors.white },
})
