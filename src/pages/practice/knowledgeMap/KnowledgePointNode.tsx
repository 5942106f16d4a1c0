import Lock from 'lucide-react-native/icons/lock'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { scoreBand } from '@/core/learning/scoreBand'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { twoDigits } from '@/core/utils/format'
import { LastMarker } from '../LastMarker'
import { MapNodeCircle } from './MapNodeCircle'
import { StarCount } from './StarCount'

type Props = {
  /** In layout units. */
  position: { x: number; y: number }
  /** The disc's diameter, in design units. */
  size: number
  color: string
  text: string
  /** 0 to 100. */
  maxScore: number
  /** 1-based. */
  indexNumber: number
  isLock: boolean
  /** True for the point practised last. */
  current: boolean
  onPress: () => void
}

export const KnowledgePointNode = ({
  position,
  size,
  color,
  text,
  maxScore,
  indexNumber,
  isLock,
  current,
  onPress,
}: Props) => (
  <View style={[s.node, { left: position.x, top: position.y }]}>
    <Pressable
      role="button"
      aria-label={`${text}${isLock ? ' 未解锁' : ''}`}
      onPress={onPress}
      style={({ pressed }) => [s.touch, pressed && s.pressed]}
    >
      <MapNodeCircle outerColor="#292b5480" outerSize={size + 48} innerColor={color} innerSize={size} />
      {isLock ? (
        <View style={[StyleSheet.absoluteFill, s.cover, { borderRadius: scaleSize(size) }]}>
          <LineIcon of={Lock} size={50} color={colors.white} />
        </View>
      ) : (
        <Text style={[s.number, shadow]}>{twoDigits(indexNumber)}</Text>
      )}
    </Pressable>
    <Text numberOfLines={2} style={s.name}>
      {text}
    </Text>
    <StarCount count={scoreBand(maxScore) ?? 0} />
    {current && (
      <View style={s.marker}>
        <LastMarker text="练到这了~" />
      </View>
    )}
  </View>
)

/** In layout units. */
const shadow = { textShadowColor: '#000000', textShadowOffset: { width: 1, height: 1 }, textShadowRadius: 2 }

const s = sheet({
  node: { position: 'absolute', alignItems: 'center', width: 260, paddingBottom: 20, pointerEvents: 'box-none' },
  touch: { alignItems: 'center', justifyContent: 'center', width: 260, height: 160 },
  pressed: { opacity: 0.7 },
  number: {
    position: 'absolute',
    fontSize: 34,
    fontWeight: 'bold',
    color: colors.white,
  },
  cover: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#00000070' },
  name: { maxWidth: 250, marginBottom: 10, fontSize: 28, textAlign: 'center', color: colors.white },
  marker: { position: 'absolute', top: -34, width: '100%', pointerEvents: 'none' },
})
