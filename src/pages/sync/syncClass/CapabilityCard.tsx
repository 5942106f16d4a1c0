/*
 * Shows one of two cards for a unit, chosen by `capability.isTested`. The untested card is fed
 * from `config` alone and has the button that calls `onTest`. The tested card draws its figures
 * from `capability` and takes nothing but its title from `config`. Both are stateless, so the
 * switch from one to the other follows from new props. They share the outer card shape, the row
 * layout and the arrow that leads from the grade on the left to the score on the right.
 */
import medal from '@lobehub/fluent-emoji-3d/assets/1f3c5.webp'
import rocket from '@lobehub/fluent-emoji-3d/assets/1f680.webp'
import { Image } from 'expo-image'
import ChevronsRight from 'lucide-react-native/icons/chevrons-right'
import { Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { Mascot } from '@/components/ui/Mascot'
import { colors } from '@/core/style/colors'
import { hd, IS_HD, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import type { Capability } from '../capabilityTest'
import { INDIGO, INDIGO_TEXT } from '../palette'
import { TestReward } from '../TestReward'
import { type Config, predictionText, todayText } from './rules'

/**
 * `onTest` is passed on just in the untested case; once `isTested` is true nothing in this card
 * starts the test. The page gives the same callback to `TestLock`, so the card's button and the
 * lock lead to the same place.
 */
type Props = { capability: Capability; config: Config; onTest: () => void }

/** The unit's rating and predicted score, or the invitation to the test that yields them. */
export const CapabilityCard = ({ capability, config, onTest }: Props) =>
  capability.isTested ? (
    <Rating capability={capability} title={config.summaryTitle} />
  ) : (
    <Invitation config={config} onTest={onTest} />
  )

/**
 * Leaves `capability` out of its props because no result exists yet: a medal picture stands where
 * the grade will be, and `config.defaultScore` where the prediction will be. The press handler
 * sits on the yellow button alone, not on the two boxes. The rocket needs the room of the `IS_HD`
 * layout and is dropped elsewhere.
 */
const Invitation = ({ config, onTest }: Omit<Props, 'capability'>) => (
  <View style={[s.card, gradient('135deg, #7C9BFF, #5058E6')]}>
    <View style={s.planet} />
    <View style={s.row}>
      <View style={s.box}>
        <Image source={medal} style={s.unknownRating} />
        <Text style={s.boxCaption}>成绩评级</Text>
      </View>
      <LineIcon of={ChevronsRight} size={40} color={colors.white} />
      <View style={s.box}>
        <Text numberOfLines={1} style={s.defaultScore}>
          {config.defaultScore}
        </Text>
        <Text style={s.boxCaption}>预测得分</Text>
      </View>
      {IS_HD && <Image source={rocket} style={s.rocket} />}
      <View style={s.entry}>
        <Pressable role="button" onPress={onTest} style={[s.test, gradient('#FFF1A6, #FFC400')]}>
          <Text numberOfLines={1} style={s.testText}>
            {config.testTitle}
          </Text>
        </Pressable>
        <TestReward isOnDark stars={config.testReward} />
      </View>
    </View>
    <Text style={s.strip}>根据上单元预测本单元成绩</Text>
  </View>
)

/**
 * Both numbers go through the formatters in `rules`: a prediction of 86.46 reads "86.5" and one of
 * 86 stays "86", while a gain of 2 today reads "今天+2.0分" and a gain of 0 becomes a sentence of its
 * own. The comment box takes the width that the figures and the mascot leave, and cuts its text
 * after three lines.
 */
const Rating = ({ capability, title }: { capability: Capability; title: string }) => (
  <View style={[s.card, s.rated]}>
    <Text style={s.corner}>单元{title}</Text>
    <View style={[s.row, s.ratedRow]}>
      <View style={s.figure}>
        <Text style={s.level}>{capability.level}</Text>
        <Text style={s.levelTag}>评级</Text>
      </View>
      <LineIcon of={ChevronsRight} size={40} color={INDIGO} />
      <View style={s.figure}>
        <Text style={s.today}>{todayText(capability.improvedToday)}</Text>
        <Text style={s.prediction}>{predictionText(capability.prediction)}</Text>
        <Text style={s.caption}>预测得分</Text>
      </View>
      {IS_HD && <Mascot mood="cheering" size={170} style={s.mascot} />}
      <View style={s.commentBox}>
        <Text numberOfLines={3} style={s.comment}>
          {capability.comment}
        </Text>
      </View>
    </View>
  </View>
)

/**
 * `card` brings its own side margin because the page places it outside the scroll view, whose
 * content is padded by the same `SIDE_SPACE`; change both together or the edges no longer line up.
 * Its `overflow: 'hidden'` trims the 380-unit circle, which hangs 140 above and 80 beyond the
 * right edge, and rounds the outer corner of the title label. `defaultScore` is 84 high like the
 * medal picture, which keeps the two captions level. `ratedRow` replaces the vertical padding of
 * `row`, since the label already fills the top.
 */
const s = sheet({
  card: { overflow: 'hidden', marginTop: 8, marginBottom: 16, marginHorizontal: SIDE_SPACE, borderRadius: 32 },
  planet: {
    position: 'absolute',
    top: -140,
    right: -80,
    width: 380,
    height: 380,
    borderRadius: 190,
    backgroundColor: '#FFFFFF1F',
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: hd(4, 24),
    paddingHorizontal: hd(24, 48),
    paddingVertical: 40,
  },
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    width: hd(144, 190),
    height: 164,
    borderRadius: 24,
    backgroundColor: '#2B3BA3',
  },
  unknownRating: { width: 84, height: 84 },
  defaultScore: { height: 84, lineHeight: 84, fontSize: 60, fontWeight: 'bold', color: colors.white },
  boxCaption: { marginTop: 6, fontSize: 24, color: colors.white },
  rocket: { width: 160, height: 160, marginHorizontal: 24 },
  entry: { flex: 1, gap: 14, marginLeft: 20 },
  test: { alignItems: 'center', justifyContent: 'center', height: 92, borderRadius: 46 },
  testText: { fontSize: 32, fontWeight: 'bold', color: colors.brown },
  strip: { paddingVertical: 12, fontSize: 24, color: colors.white, textAlign: 'center', backgroundColor: '#1F2A8055' },
  rated: { backgroundColor: colors.card },
  ratedRow: { paddingTop: 0, paddingBottom: 28 },
  corner: {
    alignSelf: 'flex-start',
    overflow: 'hidden',
    paddingHorizontal: 28,
    paddingVertical: 8,
    borderBottomRightRadius: 24,
    fontSize: 24,
    fontWeight: 'bold',
    color: colors.white,
    backgroundColor: INDIGO_TEXT,
  },
  figure: { alignItems: 'center', minWidth: hd(124, 190) },
  level: { fontSize: 84, lineHeight: 104, fontWeight: 'bold', color: '#F5402C' },
  levelTag: {
    overflow: 'hidden',
    paddingHorizontal: 16,
    borderRadius: 16,
    fontSize: 24,
    color: colors.redDeep,
    backgroundColor: '#FFE9E5',
  },
  today: {
    overflow: 'hidden',
    paddingHorizontal: 12,
    paddingVertical: 2,
    borderRadius: 16,
    fontSize: 24,
    color: colors.bronze,
    backgroundColor: '#FFF3D1',
  },
  prediction: { fontSize: 68, lineHeight: 84, fontWeight: 'bold', color: INDIGO_TEXT },
  caption: { fontSize: 24, color: colors.textSecondary },
  mascot: { marginLeft: 24 },
  commentBox: { flex: 1, marginLeft: 16, padding: 20, borderRadius: 24, backgroundColor: colors.mist },
  comment: { fontSize: hd(24, 28), lineHeight: hd(36, 42), color: colors.text },
})
