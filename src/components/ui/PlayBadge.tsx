import Play from 'lucide-react-native/icons/play'
import { StyleSheet, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/** A play icon in the middle of the video cover that it is placed in. */
export const PlayBadge = () => (
  <View style={[StyleSheet.absoluteFill, s.centre]}>
    <View style={[s.centre, s.disc]}>
      <LineIcon of={Play} size={30} color={colors.white} fill={colors.white} />
    </View>
  </View>
)

const s = sheet({
  centre: { alignItems: 'center', justifyContent: 'center' },
  disc: { width: 64, height: 64, paddingLeft: 4, borderRadius: 32, backgroundColor: 'rgba(0, 0, 0, 0.45)' },
})
