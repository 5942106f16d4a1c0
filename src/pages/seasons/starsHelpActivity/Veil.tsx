/*
 * Covers its parent with a translucent dark layer, centring a white check mark on it if asked.
 */
import Check from 'lucide-react-native/icons/check'
import { StyleSheet, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/** Dims a prize tile. */
export const Veil = ({ isChecked }: { isChecked?: boolean }) => (
  <View style={[StyleSheet.absoluteFill, s.veil]}>
    {isChecked && <LineIcon of={Check} size={48} strokeWidth={4} color={colors.white} />}
  </View>
)

/**
 * The radius of 14 is what the prize tile's 18 leaves inside its border of 4.
 */
const s = sheet({
  veil: { alignItems: 'center', justifyContent: 'center', borderRadius: 14, backgroundColor: 'rgba(6, 30, 67, 0.4)' },
})
