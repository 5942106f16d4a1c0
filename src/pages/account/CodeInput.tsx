import type { ComponentProps, Ref } from 'react'
import type { TextInput } from 'react-native'
import { ClearableTextInput } from '@/components/ui/controls/ClearableTextInput'
import { SmsCodeButton } from '@/components/ui/controls/SmsCodeButton'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { digits } from './login/rules'

/** The text of a form that fills a tablet's page. */
export const largeInput = sheet({ input: { fontSize: hd(32, 40) } }).input

type Props = ComponentProps<typeof SmsCodeButton> & {
  ref: Ref<TextInput>
  code: string
  onChange: (code: string) => void
  /** The Enter key was pressed. */
  onSubmit?: () => void
}

/** The SMS code field and its send button. Fills its parent row. */
export const CodeInput = ({ ref, code, onChange, onSubmit, ...button }: Props) => (
  <>
    <ClearableTextInput
      ref={ref}
      placeholder="请输入验证码"
      keyboardType="numeric"
      rightIconShow={false}
      isInRow
      inputStyle={largeInput}
      value={code}
      onChangeText={(text) => onChange(digits(text, 6))}
      onSubmitEditing={onSubmit}
    />
    <SmsCodeButton {...button} />
  </>
)
