import Pause from 'lucide-react-native/icons/pause'
import { Animated, View } from 'react-native'
import { useLoop } from '@/components/hooks/useLoop'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

/** Each bar's height at the start, in the middle and at the end of a beat. */
const BARS = [
  [0.4, 1, 0.4],
  [1, 0.3, 1],
  [0.7, 0.9, 0.7],
]

/** Marks the selected video: bouncing bars while it plays. */
export const PlayingMark = ({ isPlaying, color }: { isPlaying: boolean; color: string }) =>
  isPlaying ? <Bars color={color} /> : <Pause size={scaleSize(40)} color={color} fill={color} />

function Bars({ color }: { color: string }) {
  const beat = useLoop(900)

  return (
    <View role="img" aria-label="正在播放" style={s.bars}>
      {BARS.map((outputRange) => (
        <Animated.View
          key={outputRange[0]}
          style={[
            s.bar,
            {
              backgroundColor: color,
              transform: [{ scaleY: beat.interpolate({ inputRange: [0, 0.5, 1], outputRange }) }],
            },
          ]}
        />
      ))}
    </View>
  )
}

const s = sheet({
  bars: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-around', width: 40, height: 40 },
  bar: { width: 7, height: 34, borderRadius: 4 },
})
