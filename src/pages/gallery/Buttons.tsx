/*
 * Turns a list of names into wrapping pills and reports a press by its name, so one handler serves
 * them all.
 */
import { View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { sheet } from '@/core/style/sheet'

/**
 * Each name is also a React key, so the names in one list must differ.
 */
type Props = { names: string[]; onPress: (name: string) => void }

/** A row of buttons, one for each demo in a gallery section. */
export const Buttons = ({ names, onPress }: Props) => (
  <View style={s.row}>
    {names.map((name) => (
      <PillButton key={name} text={name} kind="pale" fontSize={28} onPress={() => onPress(name)} style={s.button} />
    ))}
  </View>
)

const s = sheet({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 16, paddingHorizontal: 32 },
  button: { height: 72, paddingHorizontal: 24 },
})
