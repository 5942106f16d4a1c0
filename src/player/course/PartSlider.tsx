import { useState } from 'react'
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { fractionOf } from '@/core/utils/safe'
import { SeekBar } from '../SeekBar'
import type { SliderPart } from './rules'

type Props = {
  value: number
  minimumValue: number
  maximumValue: number
  partList: SliderPart[]
  getTimes: (text: string) => number
  selectPart: (index: number) => void
  onSlidingStart?: () => void
  /** The thumb was dropped here. */
  onValueChange: (value: number) => void
  style?: StyleProp<ViewStyle>
}

/** The course players' seek bar: chapters to tap, and a thumb to drag. */
export function PartSlider({ partList, getTimes, selectPart, onValueChange, style, ...bar }: Props) {
  const range = bar.maximumValue - bar.minimumValue
  if (range <= 0) return <View style={[s.placeholder, style]} />

  const renderTrack = (playedWidth: number, width: number) => (
    <View style={s.track}>
      <View style={[s.played, { width: playedWidth }]} />
      {partList.map(({ name, startTime, endTime }, index) => (
        <Segment
          key={`${startTime} ${name}`}
          name={name}
          width={width * fractionOf(getTimes(endTime) - getTimes(startTime), range)}
          tint={0.7 - (0.7 / partList.length) * (index + 1)}
          onPress={() => selectPart(index)}
        />
      ))}
    </View>
  )
  return (
    <SeekBar
      {...bar}
      renderTrack={renderTrack}
      onSlidingComplete={onValueChange}
      thumbSize={48}
      thumbStyle={s.thumb}
      style={style}
    />
  )
}

type SegmentProps = { name: string; width: number; tint: number; onPress: () => void }

function Segment({ name, width, tint, onPress }: SegmentProps) {
  const [nameWidth, setNameWidth] = useState(0)
  return (
    <Pressable role="button" aria-label={name} onPress={() => onPress()} style={[s.segment, { width }]}>
      <View style={[StyleSheet.absoluteFill, s.tint, { opacity: tint }]} />
      <View aria-hidden style={[s.ruler, { width: 2 * width }]}>
        <Text numberOfLines={1} onLayout={({ nativeEvent }) => setNameWidth(nativeEvent.layout.width)} style={s.name}>
          {name}
        </Text>
      </View>
      <Text numberOfLines={1} style={s.name}>
        {nameWidth > width ? name.slice(0, 1) : name}
      </Text>
    </Pressable>
  )
}

const s = sheet({
  placeholder: { height: 48 },
  track: { flexDirection: 'row', height: 32, borderRadius: 74, overflow: 'hidden', backgroundColor: colors.white },
  played: { position: 'absolute', height: '100%', borderRadius: 74, backgroundColor: '#FFBB0B', opacity: 0.4 },
  segment: { alignItems: 'center', justifyContent: 'center' },
  tint: { backgroundColor: '#FFBB0B' },
  // Lays the name out invisibly, to learn its natural width.
  ruler: { position: 'absolute', left: 0, alignItems: 'flex-start', opacity: 0, pointerEvents: 'none' },
  name: { fontSize: 20, lineHeight: 28, fontWeight: 'bold', color: '#6F4015' },
  thumb: { borderWidth: 8, borderColor: colors.white, backgroundColor: '#FFD054' },
})
