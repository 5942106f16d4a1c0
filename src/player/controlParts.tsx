import Pause from 'lucide-react-native/icons/pause'
import Play from 'lucide-react-native/icons/play'
import { useSyncExternalStore } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { BackArrow } from '@/components/ui/layout/BackArrow'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { formatTime } from '@/core/utils/format'
import { gradient } from '@/platform/gradient'
import { type Playhead, usePosition } from './playhead'
import { SeekBar, type SeekBarProps } from './SeekBar'

type Timeline = { playhead: Playhead; duration: number }

export const topShade = gradient('#000000B3, #00000000')
export const bottomShade = gradient('#00000000, #00000099 40%, #000000CC')

/** Lies over the video and under the controls. */
export const TapArea = ({ onPress }: { onPress: () => void }) => (
  <Pressable role="button" aria-label="视频画面" onPress={() => onPress()} style={StyleSheet.absoluteFill} />
)

export function PlayPauseButton({ isPlaying, onPress }: { isPlaying: boolean; onPress: () => void }) {
  const Icon = isPlaying ? Pause : Play
  return (
    <Pressable role="button" aria-label={isPlaying ? '暂停' : '播放'} onPress={() => onPress()} style={s.button}>
      <LineIcon of={Icon} size={48} color={colors.white} fill={colors.white} />
    </Pressable>
  )
}

/** "全屏", or the current speed. */
export const TextButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Pressable role="button" onPress={() => onPress()} style={s.button}>
    <Text style={s.text}>{text}</Text>
  </Pressable>
)

export function TimeText({ playhead, duration }: Timeline) {
  const position = useSyncExternalStore(playhead.subscribe, () => formatTime(playhead.get()))
  return (
    <Text role="timer" style={[s.text, s.time]}>
      {position}/{formatTime(duration)}
    </Text>
  )
}

/** The plain seek bar, following a playhead. */
export function PositionBar({ playhead, duration, ...bar }: Timeline & Omit<SeekBarProps, 'value' | 'maximumValue'>) {
  return <SeekBar {...bar} value={usePosition(playhead)} maximumValue={duration} />
}

/** The back arrow and the video's name. A full-screen player's are `isLarge`, and shaded. */
export const TopBar = ({ name, onBack, isLarge }: { name: string; onBack: () => void; isLarge?: boolean }) => (
  <View style={[s.top, isLarge && [s.largeTop, topShade]]}>
    <BackArrow size={isLarge ? 72 : 64} color={colors.white} onPress={() => onBack()} style={s.back} />
    <Text role="heading" numberOfLines={1} style={[s.name, isLarge && s.largeName]}>
      {name}
    </Text>
  </View>
)

const s = sheet({
  button: { alignItems: 'center', justifyContent: 'center', minWidth: 72, height: 72, paddingHorizontal: 12 },
  text: { fontSize: 28, fontWeight: '600', color: colors.white },
  time: { flex: 1, marginLeft: 8, fontVariant: ['tabular-nums'], pointerEvents: 'none' },
  top: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    flexDirection: 'row',
    alignItems: 'center',
    height: 96,
    paddingRight: 32,
    pointerEvents: 'box-none',
  },
  largeTop: { height: 160, paddingBottom: 32, paddingLeft: '2%' },
  back: { padding: 12 },
  name: { flexShrink: 1, fontSize: 32, fontWeight: '600', color: colors.white },
  largeName: { fontSize: 36 },
})
