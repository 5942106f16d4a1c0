/*
 * Maps the state of a sign-in day to the label, colours and availability of its button. The state
 * is worked out by the caller; here it is just looked up.
 */
import type { ComponentProps } from 'react'
import { fills } from '@/components/rewards/looks'
import { PillButton } from '@/components/ui/controls/PillButton'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import type { DayState } from './rules'

const white = { backgroundColor: colors.white }

/**
 * The `Record` type makes the compiler ask for an entry when a state is added. Claimed and locked
 * days are disabled here, so the caller's `onPress` isn't offered for them.
 */
const looks: Record<DayState, ComponentProps<typeof PillButton>> = {
  claimed: { text: '已领取', kind: 'pale', color: colors.primary, style: white, disabled: true },
  locked: { text: '未激活', kind: 'pale', color: colors.textHint, style: white, disabled: true },
  again: { text: 'vip再次领取', style: fills.gold },
  open: { text: '领取', style: fills.green },
  confirm: { text: '确认领取', style: fills.green },
  choose: { text: '任选一种领取', style: fills.green },
}

type Props = { state: DayState; isBusy: boolean; isWide?: boolean; onPress: () => void }

/**
 * The props after the spread win, so `style` has to list the look's own background again beside
 * the size.
 */
export const DayButton = ({ state, isBusy, isWide = false, onPress }: Props) => (
  <PillButton
    {...looks[state]}
    // The longer labels leave no room for the spinner.
    text={isBusy ? '领取' : looks[state].text}
    fontSize={isWide ? 30 : 26}
    isBusy={isBusy}
    onPress={onPress}
    style={[isWide ? s.wide : s.narrow, looks[state].style]}
  />
)

const s = sheet({ narrow: { width: 180, height: 60 }, wide: { width: 320, height: 72 } })
