import memo from '@lobehub/fluent-emoji-3d/assets/1f4dd.webp'
import { Image } from 'expo-image'
import Check from 'lucide-react-native/icons/check'
import X from 'lucide-react-native/icons/x'
import { Pressable, Text, View } from 'react-native'
import { settings } from '@/core/settings'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { Card } from './Card'

/** `answer` is the child's own, null where it was right. */
export type Answer = { questionId: string | number; isRight: boolean; answer: string | null }

type Props = { answers: Answer[]; onPress: (answer: Answer) => void }

export const AnswerCard = ({ answers, onPress }: Props) => (
  <Card>
    <View style={s.head}>
      <Image source={memo} style={s.icon} />
      <Text role="heading" style={s.title}>
        答题卡
      </Text>
    </View>
    <View style={s.grid}>
      {answers.map((answer, index) => (
        <Tile
          key={`question ${index + 1}`}
          number={index + 1}
          isRight={answer.isRight}
          onPress={() => onPress(answer)}
        />
      ))}
    </View>
  </Card>
)

const ground = encodeURI(`${settings.resourceOrigin}/app/Mask Group (1).png`)

type TileProps = { number: number; isRight: boolean; onPress: () => void }

const Tile = ({ number, isRight, onPress }: TileProps) => {
  const Mark = isRight ? Check : X
  return (
    <View style={s.cell}>
      <Pressable
        role="button"
        aria-label={`第${number}题，${isRight ? '答对了' : '答错了'}`}
        onPress={onPress}
        style={({ pressed }) => [s.tile, pressed && s.pressed]}
      >
        <Image source={ground} style={s.ground} />
        <Text style={s.number}>{number}</Text>
        <View style={[s.mark, isRight ? s.right : s.wrong]}>
          <Mark size={scaleSize(24)} color="#FFFFFF" strokeWidth={4} />
        </View>
      </Pressable>
    </View>
  )
}

const s = sheet({
  head: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  icon: { width: 56, height: 56 },
  title: { fontSize: 34, fontWeight: 'bold', color: '#333333' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 32, marginTop: 32 },
  // Five or six in a row. A phone adds up their widths as it rounds them, so they are a trifle narrower than that.
  cell: { alignItems: 'center', width: hd('19.99%', '16.66%') },
  tile: { alignItems: 'center', justifyContent: 'center', width: 100, height: 100 },
  pressed: { opacity: 0.7 },
  ground: { position: 'absolute', width: 100, height: 100 },
  number: { fontSize: 40, fontWeight: 'bold', color: '#FFFFFF' },
  mark: {
    position: 'absolute',
    top: -10,
    right: -10,
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    borderWidth: 4,
    borderRadius: 20,
    borderColor: '#FFFFFF',
  },
  right: { backgroundColor: '#35D174' },
  wrong: { backgroundColor: '#F05C5C' },
})
