/*
 * Draws a single task with its icon, name, stars, description and button, for both the light list
 * and the dark task centre. It holds no state: the button state selects the text, and together
 * with the tone it selects the look. Pressing and the busy flag come from the caller.
 */
import { Text, View, type ViewStyle } from 'react-native'
import { PulsingHand } from '@/components/advance-class-modal/PulsingHand'
import { ORANGE } from '@/components/rewards/looks'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import { StarIcon } from '@/components/rewards/StarIcon'
import { PillButton } from '@/components/ui/controls/PillButton'
import type { TaskRecord } from '@/core/api'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import type { ButtonState } from './rules'

type Props = {
  task: TaskRecord
  icon: string
  /**
   * The amount to show; the row does not read the task's own stars.
   */
  stars: number
  state: ButtonState
  isBusy: boolean
  /** Of the card that it stands on. */
  tone: 'light' | 'dark'
  showHand?: boolean
  press: () => void
}

/**
 * Held reads the same as done, and the look alone tells them apart. The Record type makes the
 * compiler ask for a label when a state is added.
 */
const labels: Record<ButtonState, string> = {
  open: '去完成',
  done: '领奖励',
  held: '领奖励',
  claimed: '已完成',
}

type Look = { kind: 'filled' | 'outlined'; color: string; style?: ViewStyle }

const open: Look = { kind: 'outlined', color: '#FF9446' }
/**
 * Takes the colour of open but drops the border.
 */
const held: Look = { ...open, style: { borderWidth: 0 } }
const claimed: Look = { kind: 'outlined', color: '#BDC4E6' }

/**
 * The tones differ just in done: a filled button on light, a borderless gradient on dark.
 */
const looks: Record<Props['tone'], Record<ButtonState, Look>> = {
  light: {
    open,
    held,
    claimed,
    done: { kind: 'filled', color: '#FFB914' },
  },
  dark: {
    open,
    held,
    claimed,
    done: { kind: 'outlined', color: ORANGE, style: { borderWidth: 0, ...gradient('#FFFFFF, #F9DF5B') } },
  },
}

export function TaskRow({ task, icon, stars, state, isBusy, tone, showHand, press }: Props) {
  const isDark = tone === 'dark'
  // The style is split off to be merged with the button's size below. Left in look, it would be
  // replaced by the later style prop, and the gradient and the missing border would be lost.
  const { style, ...look } = looks[tone][state]
  // A row with the hand is raised, so that later rows do not cover what hangs out of it.
  return (
    <View role="listitem" style={[s.row, showHand && s.raised]}>
      <View style={[s.icon, isDark && s.darkIcon]}>
        <PrizePicture url={icon} size={68} />
      </View>
      <View style={s.words}>
        <View style={s.titleRow}>
          <Text numberOfLines={1} style={[s.name, isDark && s.onDark]}>
            {task.name}
          </Text>
          <StarIcon size={28} />
          <Text style={[s.stars, isDark && s.yellow]}>+{stars}</Text>
        </View>
        <Text style={[s.description, isDark && s.dimOnDark]}>{task.description}</Text>
      </View>
      <PillButton
        {...look}
        text={labels[state]}
        fontSize={26}
        isBusy={isBusy}
        onPress={press}
        style={[s.button, style]}
      />
      {showHand && <PulsingHand style={s.hand} />}
    </View>
  )
}

/**
 * The name may shrink, which cuts a long one and keeps the star and amount in view.
 */
const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 20 },
  raised: { zIndex: 1 },
  icon: { padding: 12, borderRadius: 28, backgroundColor: colors.cream },
  darkIcon: { backgroundColor: '#3D396A' },
  words: { flex: 1, gap: 6 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { flexShrink: 1, marginRight: 4, fontSize: 28, fontWeight: 'bold', color: colors.text },
  stars: { fontSize: 26, fontWeight: 'bold', color: ORANGE },
  description: { fontSize: 24, color: colors.textSecondary },
  onDark: { color: colors.white },
  dimOnDark: { color: 'rgba(255, 255, 255, 0.6)' },
  yellow: { color: '#F9DF5B' },
  button: { gap: 4, width: 140, height: 64 },
  hand: { position: 'absolute', top: 80, right: 0 },
})
