import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import type { RankGameInfo } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { PlayPauseButton, TextButton, TimeText } from '../controlParts'
import { usePosition } from '../playhead'
import { PartSlider } from './PartSlider'
import { getTimes, pointsOnOffer } from './rules'
import type { CoursePlayback } from './useCoursePlayback'

type Props = {
  playback: CoursePlayback
  rankGameInfo?: RankGameInfo
  onTogglePlay?: () => void
  onFullScreen?: () => void
  style?: StyleProp<ViewStyle>
}

export function CourseControlBar({ playback, rankGameInfo, onTogglePlay, onFullScreen, style }: Props) {
  const { video, controls, speed, isPlaying } = playback
  const points = pointsOnOffer(rankGameInfo)
  return (
    <View style={[s.bar, style]}>
      {points !== undefined && (
        <Text style={s.hint}>
          无快进完整观看本视频<Text style={s.points}>+{points}排位积分</Text>
        </Text>
      )}
      <Chapters playback={playback} />
      <View style={s.row}>
        <Pressable aria-hidden onPress={controls.showForAWhile} style={StyleSheet.absoluteFill} />
        <PlayPauseButton isPlaying={isPlaying} onPress={onTogglePlay ?? playback.togglePlay} />
        <TimeText playhead={video.playhead} duration={video.duration} />
        {onFullScreen && <TextButton text="全屏" onPress={onFullScreen} />}
        <TextButton text={speed.label} onPress={() => controls.setIsMenuOpen(true)} />
      </View>
    </View>
  )
}

function Chapters({ playback }: { playback: CoursePlayback }) {
  return (
    <PartSlider
      value={usePosition(playback.video.playhead)}
      minimumValue={0}
      maximumValue={playback.video.duration}
      partList={playback.parts}
      getTimes={getTimes}
      selectPart={playback.selectPart}
      onSlidingStart={playback.controls.cancelTimer}
      onValueChange={playback.slideTo}
    />
  )
}

const s = sheet({
  bar: { position: 'absolute', right: 0, bottom: 0, left: 0, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  hint: {
    alignSelf: 'flex-start',
    marginBottom: 4,
    paddingHorizontal: 16,
    borderRadius: 20,
    overflow: 'hidden',
    fontSize: 24,
    lineHeight: 40,
    color: colors.white,
    backgroundColor: '#00000099',
  },
  points: { fontWeight: 'bold', color: colors.reward },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
})
