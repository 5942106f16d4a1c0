import { StyleSheet, Text, View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { Mascot } from '@/components/ui/Mascot'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

/** Takes the spinner's place when a video can't be loaded. Taps beside its button pass through. */
export const VideoFailure = ({ onRetry }: { onRetry: () => void }) => (
  <View style={[StyleSheet.absoluteFill, s.layer]}>
    <Mascot mood="comforting" size={hd(120, 180)} />
    <Text style={s.text}>视频加载失败</Text>
    <PillButton text="重试" fontSize={hd(28, 36)} onPress={onRetry} style={s.retry} />
  </View>
)

const s = sheet({
  layer: { alignItems: 'center', justifyContent: 'center', gap: 12, pointerEvents: 'box-none' },
  text: { fontSize: hd(28, 36), color: colors.white },
  retry: { width: hd(200, 260), height: hd(64, 84) },
})
