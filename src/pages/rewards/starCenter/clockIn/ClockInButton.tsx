import { useEffect, useState } from 'react'
import { ActivityIndicator, Animated, Pressable, StyleSheet, View } from 'react-native'
import { fills } from '@/components/rewards/looks'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { nativeDriver } from '@/platform/nativeDriver'
import { buttonOf, type Week } from './rules'

type Props = { week: Week; isBusy: boolean; isPulsing: boolean; onPress: () => void }

export function ClockInButton({ week, isBusy, isPulsing, onPress }: Props) {
  const [scale] = useState(() => new Animated.Value(1))
  useEffect(() => {
    if (!isPulsing) return
    const to = (toValue: number) => Animated.timing(scale, { toValue, duration: 300, useNativeDriver: nativeDriver })
    const pulse = Animated.loop(Animated.sequence([to(1), to(1.2)]))
    pulse.start()
    return () => pulse.reset()
  }, [isPulsing, scale])

  const { label, isMuted } = buttonOf(week)
  return (
    <View style={s.row}>
      <Pressable
        role="button"
        aria-busy={isBusy}
        onPress={onPress}
        style={[s.button, fills.orange, isMuted && s.muted]}
      >
        {week.today < 0 ? (
          <ActivityIndicator accessibilityLabel="加载中" color={colors.white} />
        ) : (
          <Animated.Text style={[s.label, { transform: [{ scale }] }]}>{label}</Animated.Text>
        )}
      </Pressable>
      {isBusy && (
        <View style={[StyleSheet.absoluteFill, s.busy]}>
          <ActivityIndicator color={colors.primary} />
        </View>
      )}
    </View>
  )
}

const s = sheet({
  row: { alignItems: 'center' },
  button: { alignItems: 'center', justifyContent: 'center', width: 480, height: 88, borderRadius: 44 },
  muted: { opacity: 0.5 },
  label: { fontSize: 34, fontWeight: 'bold', color: colors.white },
  busy: { justifyContent: 'center', backgroundColor: 'rgba(255, 255, 255, 0.6)' },
})
