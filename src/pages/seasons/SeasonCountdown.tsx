import { useIsFocused } from '@react-navigation/native'
import { Text, View } from 'react-native'
import { useCountdown } from '@/components/hooks/useCountdown'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { formatCountTime } from '@/core/utils/format'

/** Days, hours and minutes until `deadline`. While that is unknown, the numbers are left out. */
export function SeasonCountdown({ label, deadline }: { label: string; deadline: number | undefined }) {
  const left = useCountdown(deadline, { step: 10_000, isPaused: !useIsFocused(), roundsDown: true })
  const [days, hours, minutes] = deadline === undefined ? [] : formatCountTime(left)
  return (
    <View style={s.pill}>
      <Text role="timer" style={s.text}>
        {label}
        <Text style={s.number}>{days}</Text>天<Text style={s.number}>{hours}</Text>小时
        <Text style={s.number}>{minutes}</Text>分
      </Text>
    </View>
  )
}

const s = sheet({
  pill: { paddingHorizontal: hd(20, 36), borderRadius: 40, backgroundColor: 'rgba(20, 20, 110, 0.45)' },
  text: { fontSize: hd(24, 32), lineHeight: hd(52, 68), color: colors.white },
  number: { fontSize: hd(32, 42), fontWeight: 'bold' },
})
