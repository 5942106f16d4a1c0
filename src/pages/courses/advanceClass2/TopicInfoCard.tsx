import type { ReactNode } from 'react'
import { type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

export const violetFill = gradient('90deg, #8C8CFF, #5A5AF0')

type Props = { title: string; style?: StyleProp<ViewStyle>; children: ReactNode }

export const TopicInfoCard = ({ title, style, children }: Props) => (
  <View style={[s.card, style]}>
    <View style={[s.pill, violetFill]}>
      <Text role="heading" style={s.title}>
        {title}
      </Text>
    </View>
    {children}
  </View>
)

const s = sheet({
  card: {
    gap: 24,
    marginHorizontal: hd(36, 120),
    padding: 32,
    borderWidth: 8,
    borderRadius: 20,
    borderColor: '#C4C4FF',
    backgroundColor: colors.white,
  },
  pill: {
    alignSelf: 'center',
    justifyContent: 'center',
    height: 68,
    marginTop: -70,
    paddingHorizontal: 56,
    borderRadius: 34,
  },
  title: { fontSize: 32, fontWeight: '900', color: colors.white },
})
