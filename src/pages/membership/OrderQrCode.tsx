import { Image } from 'expo-image'
import CircleCheck from 'lucide-react-native/icons/circle-check'
import { StyleSheet, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import type { PayState } from '@/payments/payStatus'

type Props = {
  /** A Base64 PNG. */
  code?: string
  state: PayState
  /** In design units. */
  size: number
}

/** An order's QR code, veiled once it is paid or closed. */
export const OrderQrCode = ({ code, state, size }: Props) => (
  <View style={{ width: scaleSize(size), height: scaleSize(size) }}>
    {code ? (
      <Image accessibilityLabel="付款二维码" source={{ uri: `data:image/png;base64,${code}` }} style={s.code} />
    ) : null}
    {(state === 'SUCCESS' || state === 'CLOSED') && (
      <View style={[StyleSheet.absoluteFill, s.veil]}>
        {state === 'SUCCESS' && <LineIcon of={CircleCheck} size={110} color="#3DDC97" />}
        <Text style={s.text}>{state === 'SUCCESS' ? '支付成功' : '已失效'}</Text>
      </View>
    )}
  </View>
)

const s = sheet({
  code: { flex: 1 },
  veil: { alignItems: 'center', justifyContent: 'center', gap: 16, borderRadius: 16, backgroundColor: '#000000E0' },
  text: { fontSize: 40, fontWeight: 'bold', color: colors.white },
})
