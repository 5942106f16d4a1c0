/*
 * Draws two equally wide buttons that pass their presses to the caller. The wrappers around the
 * callbacks keep the press event from reaching them as an argument.
 */
import { View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { fills } from './looks'

/**
 * `isBusy` goes to the confirming button alone, so cancelling is not marked busy while a request
 * runs.
 */
type Props = { confirmText: string; isBusy?: boolean; onCancel: () => void; onConfirm: () => void }

/** The last row of a reward dialog: "取消" beside the way on. */
export const ChoiceButtons = ({ confirmText, isBusy, onCancel, onConfirm }: Props) => (
  <View style={s.row}>
    <PillButton
      text="取消"
      kind="pale"
      color={colors.textSecondary}
      fontSize={32}
      onPress={() => onCancel()}
      style={[s.button, fills.grey]}
    />
    <PillButton
      text={confirmText}
      fontSize={32}
      isBusy={isBusy}
      onPress={() => onConfirm()}
      style={[s.button, fills.orange]}
    />
  </View>
)

const s = sheet({
  row: { flexDirection: 'row', alignSelf: 'stretch', gap: 24, marginTop: 36 },
  button: { flex: 1, height: 88 },
})
