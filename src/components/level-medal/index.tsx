import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

export type MedalLevel = 'S' | 'A+' | 'A' | 'A-' | 'B'

type Medal = { letter: MedalLevel; face: string; rim: string }

const LOWEST: Medal = { letter: 'B', face: '#C9B8A8, #96806C', rim: '#EADFD3' }
const MEDALS: Medal[] = [
  { letter: 'S', face: '#9DB2FF, #5068F0', rim: '#FFD75E' },
  { letter: 'A+', face: '#FFBD66, #F57A1A', rim: colors.honeyPale },
  { letter: 'A', face: '#7FE09C, #2FA558', rim: '#CFF5DA' },
  { letter: 'A-', face: '#7FE3E8, #22A5B3', rim: '#D2F6F8' },
]

type Props = {
  /** Anything but "S", "A+", "A" and "A-" gets the medal of "B". */
  level: string
  /** In design units. */
  size: number
}

/** The medal of a level of the newer question bank. */
export function LevelMedal({ level, size }: Props) {
  const { letter, face, rim } = MEDALS.find((medal) => medal.letter === level) ?? LOWEST
  const side = scaleSize(size)
  return (
    <View role="img" aria-label={`${letter}级奖章`} style={{ width: side, height: side }}>
      <View style={[s.ribbon, s.left]} />
      <View style={[s.ribbon, s.right]} />
      <View style={[s.face, gradient(face), { borderWidth: side * 0.07, borderColor: rim }]}>
        <Text style={[s.letter, { fontSize: side * (letter.length > 1 ? 0.38 : 0.48) }]}>{letter}</Text>
      </View>
    </View>
  )
}

const s = sheet({
  ribbon: { position: 'absolute', bottom: 0, width: '24%', height: '44%', borderRadius: 3, backgroundColor: '#FF6B5A' },
  left: { left: '20%', transform: [{ rotate: '22deg' }] },
  right: { right: '20%', transform: [{ rotate: '-22deg' }] },
  face: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: '86%',
    height: '86%',
    borderRadius: 999,
  },
  letter: { fontWeight: 'bold', color: '#FFFFFF' },
})
