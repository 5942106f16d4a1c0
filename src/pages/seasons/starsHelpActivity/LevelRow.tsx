import ChevronsRight from 'lucide-react-native/icons/chevrons-right'
import { useEffect, useState } from 'react'
import { Animated, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { ExperienceIcon } from './ExperienceIcon'
import { Firework } from './Firework'
import { BLUE, REACHED, units } from './looks'
import type { Progress } from './rules'
import { StarsLevelBadge } from './StarsLevelBadge'

type Props = { progress: Progress; limit: number; nextLevel: number | undefined }

/** The user's level, the experience bar, and the level that it leads to. */
export function LevelRow({ progress: { level, experience, bar, levelUps }, limit, nextLevel }: Props) {
  const [filled] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const runTo = (toValue: number, duration = 500) =>
      Animated.timing(filled, { toValue, duration, useNativeDriver: false })
    const move = bar.wraps ? Animated.sequence([runTo(1), runTo(0, 0), runTo(bar.to)]) : runTo(bar.to)
    move.start()
    return () => move.stop()
  }, [bar, filled])

  return (
    <View role="group" aria-label={`等级${level}`} style={s.row}>
      <View style={s.level}>
        <StarsLevelBadge num={level} isactive />
        {levelUps > 0 && <Firework key={levelUps} />}
      </View>
      <View style={s.track}>
        <Animated.View
          style={[s.fill, { width: filled.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'] }) }]}
        />
        <ExperienceIcon size={28} />
        <Text style={s.text}>
          {experience}/{limit}
        </Text>
      </View>
      {nextLevel !== undefined && (
        <>
          <LineIcon of={ChevronsRight} size={40} color={REACHED} />
          <StarsLevelBadge num={nextLevel} isactive />
        </>
      )}
    </View>
  )
}

const s = sheet({
  row: { zIndex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 16, height: 108 },
  level: { zIndex: 1, alignItems: 'center', justifyContent: 'center' },
  track: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    width: units(hd(272, 520)),
    height: units(32),
    borderRadius: 20,
    backgroundColor: '#E1EFF7',
  },
  fill: { position: 'absolute', left: 0, height: '100%', borderRadius: 20, backgroundColor: BLUE },
  text: { fontSize: 24, fontWeight: 'bold', color: '#0A2F5C' },
})
