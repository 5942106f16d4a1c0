import Check from 'lucide-react-native/icons/check'
import { StyleSheet, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

/** Dims a prize tile. */
export const Veil = ({ isChecked }: { isChecked?: boolean }) => (
  <View style={[StyleSheet.absoluteFill, s.veil]}>
    {isChecked && <Check size={scaleSize(48)} strokeWidth={4} color={colors.white} />}
  </View>
)

const s = sheet({
  veil: { alignItems: 'center', justifyContent: 'center', borderRadius: 14, backgroundColor: 'rgba(6, 30, 67, 0.4)' },
})
