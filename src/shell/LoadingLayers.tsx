import { useEffect, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { PreloadPlaceholder } from '@/components/ui/layout/PreloadPlaceholder'
import { hideHomeLoading, hideSiblingLoading, showHomeLoading, showSiblingLoading } from '@/core/ports/loading'
import { colors } from '@/core/style/colors'
import { DEVICE_HEIGHT, DEVICE_WIDTH, STATUS_BAR_HEIGHT } from '@/core/style/deviceMetrics'

/** App-wide loading overlays, shown above everything else. */
export function LoadingLayers() {
  const [isWaiting, setIsWaiting] = useState(false)
  const [isHomeLoading, setIsHomeLoading] = useState(false)

  useEffect(() => {
    const bound = [
      showSiblingLoading.is(() => setIsWaiting(true)),
      hideSiblingLoading.is(() => setIsWaiting(false)),
      showHomeLoading.is(() => setIsHomeLoading(true)),
      hideHomeLoading.is(() => setIsHomeLoading(false)),
    ]
    return () => {
      for (const release of bound) release()
    }
  }, [])

  return (
    <>
      {isWaiting && (
        <View role="progressbar" aria-label="加载中" style={[s.layer, { top: STATUS_BAR_HEIGHT }]}>
          <ActivityIndicator size="large" color={colors.primary} />
        </View>
      )}
      {isHomeLoading && (
        <View role="progressbar" aria-label="加载中" style={[s.layer, { top: 0 }]}>
          <PreloadPlaceholder />
        </View>
      )}
    </>
  )
}

const s = StyleSheet.create({
  layer: {
    position: 'absolute',
    left: 0,
    zIndex: 888,
    width: DEVICE_WIDTH,
    height: DEVICE_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(238,238,238,0.5)',
  },
})
