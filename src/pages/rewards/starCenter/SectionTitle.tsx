import type { ReactNode } from 'react'
import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/** A card's title row. `children` follow the title. */
export const SectionTitle = ({ text, children }: { text: string; children?: ReactNode }) => (
  <View style={s.row}>
    <View style={s.bar} />
    <Text role="heading" style={s.title}>
      {text}
    </Text>
    {children}
  </View>
)

const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 56 },
  bar: { width: 8, height: 32, borderRadius: 4, backgroundColor: '#FF9446' },
  title: { fontSize: 34, fontWeight: 'bold', color: colors.text },
})
