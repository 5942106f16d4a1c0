import CircleX from 'lucide-react-native/icons/circle-x'
import type { Ref } from 'react'
import {
  Pressable,
  type StyleProp,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

type Props = Pick<
  TextInputProps,
  | 'placeholder'
  | 'placeholderTextColor'
  | 'keyboardType'
  | 'maxLength'
  | 'editable'
  | 'autoCapitalize'
  | 'autoCorrect'
  | 'onSubmitEditing'
> & {
  ref?: Ref<TextInput>
  value: string
  onChangeText: (text: string) => void
  rightIconShow?: boolean
  /** Fills its parent row and has no background of its own. */
  isInRow?: boolean
  style?: StyleProp<ViewStyle>
  inputStyle?: StyleProp<TextStyle>
}

export const ClearableTextInput = ({
  onChangeText,
  placeholderTextColor = '#C1C7C9',
  maxLength = 1000,
  rightIconShow = true,
  isInRow,
  style,
  inputStyle,
  ...props
}: Props) => (
  <View testID="tvtextinput" accessibilityLabel="tvtextinput" style={[s.field, isInRow && s.fieldInRow, style]}>
    <TextInput
      onChangeText={onChangeText}
      placeholderTextColor={placeholderTextColor}
      maxLength={maxLength}
      style={[s.input, isInRow && s.inputInRow, inputStyle]}
      {...props}
    />
    {rightIconShow && (
      // The Tab key skips it and leads to the next field.
      <Pressable role="button" aria-label="清除" tabIndex={-1} onPress={() => onChangeText('')} style={s.clear}>
        <LineIcon of={CircleX} size={hd(36, 28)} color="#C1C7C9" />
      </Pressable>
    )}
  </View>
)

const s = sheet({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: 654,
    height: 100,
    paddingLeft: 24,
    paddingRight: 20,
    borderRadius: 24,
    backgroundColor: '#F7F9FB',
  },
  fieldInRow: { flex: 1, width: 'auto', paddingRight: 0, backgroundColor: 'transparent' },
  input: { width: 524, height: 100, fontSize: hd(32, 26), color: colors.text, outlineStyle: 'solid', outlineWidth: 0 },
  inputInRow: { flex: 1, width: 'auto', minWidth: 0 },
  clear: { height: 100, justifyContent: 'center' },
})
