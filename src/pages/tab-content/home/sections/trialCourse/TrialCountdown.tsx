/*
 * Shows how much of today's trial offer is left, as boxed numbers that tick while `isActive`. The
 * deadline is read from the home data, so the designs need not hand it down.
 */
import { Fragment } from 'react'
import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { fixedBox } from '@/platform/fixedBox'
import { useHomeData } from '../../data'
import { useClock } from '../clock'

/**
 * One entry for each part of `useClock`, in its order of hours, minutes and seconds. Five past one
 * reads `01时05分00秒`, or `01:05:00` with the colons, where nothing follows the seconds.
 */
const UNITS = ['时', '分', '秒']
const COLONS = [':', ':', '']

/** The time left of today's offer, its numbers followed by their units or separated by colons. */
export function TrialCountdown({ isActive, hasUnits }: { isActive: boolean; hasUnits?: boolean }) {
  const parts = useClock(useHomeData('trialCourse')?.deadline ?? 0, isActive)
  return (
    <View style={s.row}>
      <Text style={s.text}>{hasUnits ? '距离今日结束：' : '距离今日结束'}</Text>
      {parts.map((part, at) => (
        <Fragment key={at}>
          <Text style={[s.number, fixedBox]}>{part}</Text>
          <Text style={s.text}>{(hasUnits ? UNITS : COLONS)[at]}</Text>
        </Fragment>
      ))}
    </View>
  )
}

/**
 * The number boxes have a fixed width, so the row doesn't shift as the digits change.
 */
const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { fontSize: 24, color: colors.textSecondary },
  number: {
    width: 40,
    height: 36,
    borderRadius: 8,
    overflow: 'hidden',
    fontSize: 24,
    lineHeight: 36,
    fontWeight: 'bold',
    textAlign: 'center',
    color: colors.white,
    backgroundColor: colors.attention,
  },
})
