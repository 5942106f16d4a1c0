import { StyleSheet, Text, View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { Mascot } from '@/components/ui/Mascot'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/** Takes the spinner's place when a video can't be loaded. Taps beside its button pass through. */
export const VideoFailure = ({ onRetry }: { onRetry: () => void }) => (
  <View style={[StyleSheet.absoluteFill, s.layer]}>
    <Mascot mood="comforting" size={120} />
    <Text style={s.text}>视频加载失败</Text>
    <PillButton text="重试" fontSize={28} onPress={onRetry} style={s.retry} />
  </View>
)

const s = sheet({
  layer: { alignItems: 'center', justifyContent: 'center', gap: 12, pointerEvents: 'box-none' },
  text: { fontSize: 28, color: colors.white },
  retry: { width: 200, height: 64 },
})
