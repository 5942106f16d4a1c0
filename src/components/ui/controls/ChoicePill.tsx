import { Pressable, type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import type { Option } from '@/core/learning/studyLevel'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

/** A pill's styles; `chosenStyle` applies when it is selected. */
export type PillLook = {
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  chosenStyle?: StyleProp<ViewStyle>
}

type PillProps = PillLook & {
  text: string
  isChosen: boolean
  onPress: () => void
  /** True in a multi-select group. */
  isOneOfMany?: boolean
}

export const ChoicePill = ({ text, isChosen, onPress, isOneOfMany, style, textStyle, chosenStyle }: PillProps) => (
  <Pressable
    role={isOneOfMany ? 'checkbox' : 'radio'}
    aria-checked={isChosen}
    onPress={() => onPress()}
    style={({ pressed }) => [s.pill, style, isChosen && [s.chosen, chosenStyle], pressed && s.pressed]}
  >
    <Text numberOfLines={1} style={[s.text, textStyle, isChosen && s.chosenText]}>
      {text}
    </Text>
  </Pressable>
)

type GroupProps = {
  label: string
  options: Option[]
  chosen?: number
  onChoose: (option: Option) => void
  style?: StyleProp<ViewStyle>
  pill?: PillLook
}

/** A single-select group of pills. */
export const ChoiceGroup = ({ label, options, chosen, onChoose, style, pill }: GroupProps) => (
  <View role="radiogroup" aria-label={label} style={[s.group, style]}>
    {options.map((option) => (
      <ChoicePill
        key={option.value}
        text={option.text}
        isChosen={option.value === chosen}
        onPress={() => onChoose(option)}
        {...pill}
      />
    ))}
  </View>
)

const s = sheet({
  pill: {
    minWidth: 180,
    height: 72,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: 36,
    backgroundColor: colors.white,
  },
  chosen: { backgroundColor: colors.primary },
  pressed: { opacity: 0.7 },
  text: { fontSize: hd(28, 26), color: '#777777' },
  chosenText: { fontWeight: 'bold', color: colors.white },
  group: { flexDirection: 'row', flexWrap: 'wrap', gap: 24 },
})
