/*
 * Draws a report's questions as a wrapping grid of numbered tiles, for two kinds of result data.
 * Both grids build on `Tile`, which handles the press, the spoken label and the number, and both
 * number the questions by array position. `AnswerCard` adds a card with a heading and shows the
 * result as a badge on the tile's corner, while `MarkGrid` is a bare grid whose tile colour and
 * picture carry it. A press returns the answer object from the first and the zero-based index from
 * the second.
 */
import memo from '@lobehub/fluent-emoji-3d/assets/1f4dd.webp'
import Check from 'lucide-react-native/icons/check'
import X from 'lucide-react-native/icons/x'
import type { ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { ServerImage } from '@/components/ui/ServerImage'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { Card, CardHead, remotePicture } from './Card'

/** `answer` is the child's own, null where it was right. Many children get a fallible question wrong. */
export type Answer = { questionId: string | number; isRight: boolean; answer: string | null; isFallible?: boolean }

/**
 * `onPress` receives the very object from `answers`, so the caller can use its `questionId`
 * without a lookup.
 */
type Props = { title?: string; answers: Answer[]; onPress: (answer: Answer) => void }

export const AnswerCard = ({ title = '答题卡', answers, onPress }: Props) => (
  <Card>
    <CardHead icon={memo} title={title} />
    <View style={s.grid}>
      {answers.map((answer, index) => {
        // The tile's colour is the same for both results here, so this icon and the badge's ground
        // are what tell them apart.
        const Mark = answer.isRight ? Check : X
        return (
          <Tile
            key={`question ${index + 1}`}
            number={index + 1}
            isRight={answer.isRight}
            color="#0077CC"
            picture="Mask Group (1).png"
            onPress={() => onPress(answer)}
          >
            <View style={[s.mark, answer.isRight ? s.right : s.wrong]}>
              <LineIcon of={Mark} size={24} color="#FFFFFF" strokeWidth={4} />
            </View>
            {answer.isFallible && <Text style={s.fallible}>易错题</Text>}
          </Tile>
        )
      })}
    </View>
  </Card>
)

/** The grid of the newer question bank, whose mark is 0 for a right answer. */
export const MarkGrid = ({ marks, onPress }: { marks: number[]; onPress: (index: number) => void }) => (
  <View style={s.grid}>
    {marks.map((mark, index) => (
      <Tile
        key={`question ${index + 1}`}
        number={index + 1}
        isRight={mark === 0}
        {...(mark === 0 ? RIGHT : WRONG)}
        onPress={() => onPress(index)}
      />
    ))}
  </View>
)

/**
 * Spread into `Tile`, so the keys must match its props. Declared below `MarkGrid`, which is fine
 * because they are read only when it renders, after the module has run.
 */
const RIGHT = { color: '#0B8060', picture: 'answer_right.png' }
const WRONG = { color: '#D63A2F', picture: 'answer_error.png' }

/** `picture` is the resource host's. It only decorates the tile, which can be read without it. */
type TileProps = {
  /**
   * Counts from 1: the answer at index 0 is number 1.
   */
  number: number
  /**
   * Used only for the spoken label. What is seen comes from `color`, `picture` and `children`,
   * which the caller has to keep in agreement with it.
   */
  isRight: boolean
  color: string
  /**
   * A bare file name, which `remotePicture` encodes: 'Mask Group (1).png' is requested as
   * 'Mask%20Group%20(1).png'.
   */
  picture: string
  onPress: () => void
  children?: ReactNode
}

/**
 * A wrong third question is read out as "第3题，答错了". The cell takes the column's width, while only
 * the square tile inside it reacts to a press.
 */
const Tile = ({ number, isRight, color, picture, onPress, children }: TileProps) => (
  <View style={s.cell}>
    <Pressable
      role="button"
      aria-label={`第${number}题，${isRight ? '答对了' : '答错了'}`}
      onPress={() => onPress()}
      style={({ pressed }) => [s.tile, { backgroundColor: color }, pressed && s.pressed]}
    >
      <ServerImage source={remotePicture(picture)} style={s.picture} />
      <Text style={s.number}>{number}</Text>
      {children}
    </Pressable>
  </View>
)

/**
 * The badge rises 10 above its tile and the 易错题 label hangs 16 below, 26 together, so a `rowGap`
 * of 32 keeps them apart between rows.
 */
const s = sheet({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 32, marginTop: 32 },
  // Five or six in a row. Slightly under 1/5 and 1/6, or pixel rounding on phones wraps the last one.
  cell: { alignItems: 'center', width: hd('19.99%', '16.66%') },
  tile: { alignItems: 'center', justifyContent: 'center', width: 100, height: 100, borderRadius: 24 },
  pressed: { opacity: 0.7 },
  picture: { position: 'absolute', width: 100, height: 100 },
  number: { fontSize: 40, fontWeight: 'bold', color: colors.white },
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
    borderColor: colors.white,
  },
  fallible: {
    position: 'absolute',
    bottom: -16,
    paddingHorizontal: 8,
    borderRadius: 16,
    overflow: 'hidden',
    fontSize: 22,
    lineHeight: 32,
    fontWeight: 'bold',
    color: colors.brown,
    backgroundColor: '#FFD84D',
  },
  right: { backgroundColor: '#35D174' },
  wrong: { backgroundColor: '#F05C5C' },
})
