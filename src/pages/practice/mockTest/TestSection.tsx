/*
 * Draws one section of the mock test page: a panel with a heading and a card for each test. The
 * cards hold no state and decide nothing; a tap hands the test to `onOpen`, and the page chooses
 * what follows from its lock and its earlier results.
 */
import pen from '@lobehub/fluent-emoji-3d/assets/270f-fe0f.webp'
import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { ChallengeButton } from '../ChallengeButton'
import { LockCover } from '../LockCover'
import type { MockTest } from './rules'

type Props = { label: string; tests: MockTest[]; onOpen: (test: MockTest) => void }

/**
 * `unit_num` is the key, so it must be unique within a section. With no tests, the panel shows its
 * heading alone.
 */
export const TestSection = ({ label, tests, onOpen }: Props) => (
  <View style={[s.panel, gradient('#D9F0FF, #FFFFFF 90px')]}>
    <View style={s.head}>
      <Image source={pen} style={s.pen} />
      <Text role="heading" style={s.heading}>
        {label}
      </Text>
    </View>
    {tests.map((test) => (
      <TestCard key={test.unit_num} test={test} onPress={() => onOpen(test)} />
    ))}
  </View>
)

/**
 * A locked card passes the same `onPress` to its disabled button and to the cover. The cover comes
 * last, so it is drawn above the rest, and its handler is what lets a tap on a locked test still
 * reach the page, which can then offer membership.
 */
function TestCard({ test, onPress }: { test: MockTest; onPress: () => void }) {
  const { title, name, percent, challengers, text, color, isLocked } = test
  return (
    <View style={s.card}>
      <Text style={[s.tag, gradient('135deg, #00A2FF, #3D7BFF, #7B61FF')]}>{title}</Text>
      <View style={s.row}>
        <View style={s.facts}>
          <Text style={s.name}>{name}</Text>
          <View style={s.figures}>
            <Text style={s.figure}>正确率 {percent}%</Text>
            <View style={s.divider} />
            <Text style={s.figure}>{challengers}位同学已挑战</Text>
          </View>
        </View>
        <ChallengeButton {...{ text, color, onPress }} name={title} disabled={isLocked} />
      </View>
      {isLocked && <LockCover name={title} onPress={onPress} />}
    </View>
  )
}

/**
 * The card's `overflow: 'hidden'` cuts its contents to the rounded corners, the tag in the top
 * left one included. The tag's `lineHeight` equals its `height`, which centres its single line, so
 * change both together. `facts` takes the width that the button leaves.
 */
const s = sheet({
  panel: {
    gap: 20,
    marginHorizontal: SIDE_SPACE,
    marginBottom: hd(24, 32),
    padding: hd(20, 32),
    borderRadius: 36,
    backgroundColor: colors.card,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 8 },
  pen: { width: 48, height: 48 },
  heading: { fontSize: 36, fontWeight: 'bold', color: colors.text },
  card: { borderRadius: 28, overflow: 'hidden', backgroundColor: colors.bluePale },
  tag: {
    alignSelf: 'flex-start',
    height: 46,
    paddingHorizontal: 24,
    borderBottomRightRadius: 28,
    fontSize: 24,
    lineHeight: 46,
    fontWeight: 'bold',
    color: colors.white,
    backgroundColor: '#3D7BFF',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 24, paddingTop: 12 },
  facts: { flex: 1, gap: 10 },
  name: { fontSize: 34, fontWeight: 'bold', color: colors.text },
  figures: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12 },
  figure: { fontSize: 24, color: colors.textSecondary },
  divider: { width: 2, height: 22, backgroundColor: '#C9D6E4' },
})
