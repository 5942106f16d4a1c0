import { Text, View } from 'react-native'
import { BackArrow } from '@/components/ui/layout/BackArrow'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

/** The white bar above a hosted page. */
export const PageHeader = ({ title, onBack }: { title?: string; onBack: () => void }) => (
  <View style={s.bar}>
    <Text role="heading" style={s.title}>
      {title}
    </Text>
    <BackArrow size={36} color="#000" onPress={() => onBack()} style={s.back} />
  </View>
)

const s = sheet({
  bar: { height: 110, justifyContent: 'center', backgroundColor: colors.white },
  title: { fontSize: 32, fontWeight: 'bold', textAlign: 'center', color: '#000' },
  back: { position: 'absolute', left: 0, height: '100%', justifyContent: 'center', paddingHorizontal: SIDE_SPACE },
})
