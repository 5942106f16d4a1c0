import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { DEVICE_WIDTH } from '@/core/style/deviceMetrics'
import { sheet } from '@/core/style/sheet'
import { nativeDriver } from '@/platform/nativeDriver'

/** Progress bar of the first page load. It fades out when the load is complete. */
export function LoadBar({ fraction, width = DEVICE_WIDTH }: { fraction: number; width?: number }) {
  const [offset] = useState(() => new Animated.Value(-width))
  const [opacity] = useState(() => new Animated.Value(1))

  useEffect(() => {
    Animated.timing(offset, { toValue: (fraction - 1) * width, duration: 500, useNativeDriver: nativeDriver }).start()
    if (fraction < 1) return
    Animated.timing(opacity, { toValue: 0, delay: 1000, duration: 500, useNativeDriver: nativeDriver }).start()
  }, [fraction, width, offset, opacity])

  return <Animated.View style={[s.bar, { width, opacity, transform: [{ translateX: offset }] }]} />
}

const s = sheet({ bar: { position: 'absolute', top: 0, left: 0, height: 2, backgroundColor: '#32CD32' } })
