/*
 * Draws day 7 of the sign-in cycle: one tile for each prize in the seventh entry of the reward
 * list, and below them either a text for the locked state or the claim button. The parent owns the
 * choice: a tap reports a position through `onChoose`, and `chosen` comes back to frame the tile
 * and to turn the button's state from 'choose' to 'confirm'. What is kept here is just which prize
 * is being named.
 */
import { Pressable, Text, View } from 'react-native'
import { useBriefly } from '@/components/hooks/useBriefly'
import { ORANGE } from '@/components/rewards/looks'
import { NameBubble } from '@/components/rewards/NameBubble'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import type { SignInInfo } from '@/core/api'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { DayButton } from './DayButton'
import { DayPanel } from './DayPanel'
import { DAILY_CYCLE, lastDayState, NEWCOMER_CYCLE } from './rules'

type Props = {
  cycle: SignInInfo
  /**
   * Position in the seventh day's `reward_info`, not a prize id.
   */
  chosen: number | undefined
  isBusy: boolean
  onChoose: (index: number) => void
  onClaim: () => void
}

export function LastDayCard({ cycle, chosen, isBusy, onChoose, onClaim }: Props) {
  const [named, showName] = useBriefly<number>(1000)
  // Compared with undefined because position 0, the first tile, is a valid choice.
  const state = lastDayState(cycle, chosen !== undefined)
  // The server doesn't say which gift was claimed, and after a lost response it may be an earlier choice.
  const framed = state === 'claimed' ? undefined : chosen

  // A tap names the prize in either cycle, but picks it only outside the daily one, where there is
  // nothing to choose.
  const tap = (index: number) => {
    showName(index)
    if (cycle.sign_type !== DAILY_CYCLE) onChoose(index)
  }

  return (
    <DayPanel day={7} isToday={cycle.record_days === 7}>
      {cycle.sign_type === NEWCOMER_CYCLE && <Text style={s.offer}>任选商品,免费领取</Text>}
      <View style={s.tiles}>
        {cycle.reward_list[6]?.reward_info.map(({ id, icon, name, count }, index) => (
          <Pressable
            key={id}
            role="button"
            aria-label={name}
            onPress={() => tap(index)}
            style={[s.tile, index === framed && s.chosen, index === named && s.raised]}
          >
            <PrizePicture url={icon} size={76} />
            <Text style={s.count}>×{count}</Text>
            {index === named && <NameBubble name={name} />}
          </Pressable>
        ))}
      </View>
      {state === 'locked' ? (
        <Text style={s.locked}>未激活</Text>
      ) : (
        <DayButton state={state} isBusy={isBusy} isWide onPress={onClaim} />
      )}
    </DayPanel>
  )
}

/**
 * An unchosen tile has a white border as wide as the green one, so choosing doesn't move its
 * neighbours.
 */
const s = sheet({
  offer: { fontSize: 26, lineHeight: 34, fontWeight: 'bold', color: ORANGE },
  tiles: { zIndex: 1, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 12 },
  tile: {
    alignItems: 'center',
    width: 112,
    paddingVertical: 4,
    borderWidth: 4,
    borderRadius: 24,
    borderColor: colors.white,
    backgroundColor: colors.white,
  },
  chosen: { borderColor: '#20C05A', backgroundColor: '#E3FBE9' },
  raised: { zIndex: 1 },
  count: { fontSize: 24, lineHeight: 30, fontWeight: 'bold', color: colors.text },
  locked: { fontSize: 28, lineHeight: 56, fontWeight: 'bold', color: colors.textHint },
})
