import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { Mascot } from '@/components/ui/Mascot'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import type { VideoState } from '../useVideo'
import { VideoFailure } from '../VideoFailure'

export function CourseLoading({ video }: { video: VideoState }) {
  if (video.hasFailed) return <VideoFailure onRetry={video.retry} />
  if (!video.isLoading) return null
  return (
    <View style={[StyleSheet.absoluteFill, s.layer]}>
      <Mascot mood="thinking" size={120} />
      <View style={s.row}>
        <ActivityIndicator color={colors.white} />
        <Text style={s.text}>努力加载中...</Text>
      </View>
    </View>
  )
}

const s = sheet({
  layer: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    backgroundColor: '#0000004D',
    pointerEvents: 'none',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { fontSize: 26, color: colors.white },
})
