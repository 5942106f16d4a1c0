import { View } from 'react-native'
import { SmsCodeButton, useSmsCode } from '@/components/ui/controls/SmsCodeButton'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

const sent = async () => {}

export function SmsCode() {
  const ready = useSmsCode('13800000000')
  const unready = useSmsCode('138')
  return (
    <View style={s.row}>
      <SmsCodeButton sms={ready} text="获取验证码" color={colors.primary} onPress={() => ready.request(sent)} />
      <SmsCodeButton sms={unready} text="发送验证码" color="#FF9446" onPress={() => {}} />
    </View>
  )
}

const s = sheet({ row: { flexDirection: 'row', gap: 48, paddingHorizontal: 32 } })
