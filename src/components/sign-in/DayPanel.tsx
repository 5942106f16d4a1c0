/*
 * Frames any content as one day of the sign-in calendar, with a ribbon that carries the day's
 * number. Today differs in colours alone, so panels keep their size as the days pass.
 */
import type { ReactNode } from 'react'
import { type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

type Props = { day: number; isToday: boolean; style?: StyleProp<ViewStyle>; children: ReactNode }

/** One day's panel, under its ribbon. */
export const DayPanel = ({ day, isToday, style, children }: Props) => (
  <View role="group" aria-label={`第${day}天`} style={[s.panel, isToday && s.today, style]}>
    <View style={[s.ribbon, isToday && s.todayRibbon]}>
      <Text style={[s.day, isToday && s.todayText]}>第{day}天</Text>
    </View>
    {children}
  </View>
)

/**
 * The ribbon's top margin of -4 cancels the panel's border of 4, so the ribbon hangs from the
 * outer edge. Spare height is spread between the ribbon and the children, which keeps the last
 * child at the bottom.
 */
const s = sheet({
  panel: {
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 10,
    paddingBottom: 14,
    borderWidth: 4,
    borderRadius: 28,
    borderColor: '#D3ECFF',
    backgroundColor: colors.primaryPale,
  },
  today: { borderColor: colors.reward, backgroundColor: colors.cream },
  ribbon: {
    marginTop: -4,
    paddingHorizontal: 24,
    paddingVertical: 4,
    borderBottomLeftRadius: 20,
    borderBottomRightRadius: 20,
    backgroundColor: colors.primary,
  },
  todayRibbon: { backgroundColor: colors.reward },
  day: { fontSize: 24, lineHeight: 34, fontWeight: 'bold', color: colors.white },
  todayText: { color: '#603000' },
})
