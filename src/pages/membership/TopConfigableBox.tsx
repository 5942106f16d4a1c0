import { Text, View } from 'react-native'
import { ServerImage } from '@/components/ui/ServerImage'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import type { Privilege } from './vipCenterConfig'

/** The privileges: in one row, or from six on in rows of three. */
export function TopConfigableBox({ data = [] }: { data?: Privilege[] }) {
  const isGrid = data.length >= 6
  return (
    <View style={[s.box, isGrid && s.grid]}>
      {data.map(({ icon, text }) => (
        <View key={text} style={[s.cell, isGrid && s.third]}>
          <ServerImage source={icon} contentFit="fill" style={[s.icon, !isGrid && s.rounded]} />
          <Text style={s.label}>{text}</Text>
        </View>
      ))}
    </View>
  )
}

const s = sheet({
  box: { flexDirection: 'row', justifyContent: 'space-evenly' },
  grid: { flexWrap: 'wrap', rowGap: 12 },
  cell: { flexShrink: 1, alignItems: 'center' },
  third: { width: '33%' },
  icon: { width: 100, height: 100 },
  rounded: { borderRadius: 10 },
  label: { fontSize: 26, lineHeight: 40, color: colors.text, textAlign: 'center' },
})
