import Pause from 'lucide-react-native/icons/pause'
import { View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { sheet } from '@/core/style/sheet'
import { Looping } from '@/platform/looping'

/** Each bar's height at the start, in the middle and at the end of a beat. */
const BARS = [
  [0.4, 1, 0.4],
  [1, 0.3, 1],
  [0.7, 0.9, 0.7],
].map((heights) => heights.map((height, at): [number, number] => [at / 2, height]))

/** Marks the selected video: bouncing bars while it plays. */
export const PlayingMark = ({ isPlaying, color }: { isPlaying: boolean; color: string }) =>
  isPlaying ? <Bars color={color} /> : <LineIcon of={Pause} size={40} color={color} fill={color} />

const Bars = ({ color }: { color: string }) => (
  <View role="img" aria-label="正在播放" style={s.bars}>
    {BARS.map((frames, at) => (
      <Looping key={at} property="scaleY" frames={frames} duration={900} style={[s.bar, { backgroundColor: color }]} />
    ))}
  </View>
)

const s = sheet({
  bars: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-around', width: 40, height: 40 },
  bar: { width: 7, height: 34, borderRadius: 4 },
})
