/*
 * Turns a pair of choices into two buttons of equal width, in the given order and with one shared
 * colour.
 */
import { View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { sheet } from '@/core/style/sheet'

/**
 * `text` is also the React key, so the two texts must differ. Without `isOutlined` a choice is
 * drawn filled, so the caller decides which one stands out.
 */
type Choice = { text: string; onPress: () => void; isOutlined?: boolean }

/** The two buttons at the foot of a dialog. */
export const TwoChoices = ({ choices, color }: { choices: [Choice, Choice]; color?: string }) => (
  <View style={s.row}>
    {choices.map(({ text, onPress, isOutlined }) => (
      <PillButton
        key={text}
        text={text}
        kind={isOutlined ? 'outlined' : 'filled'}
        color={color}
        fontSize={30}
        onPress={() => onPress()}
        style={s.button}
      />
    ))}
  </View>
)

const s = sheet({
  row: { flexDirection: 'row', alignSelf: 'stretch', gap: 24, marginTop: 40 },
  button: { flex: 1, height: 88 },
})
