/*
 * Lists the mock tests of a term, one row for each unit and a last one for the final test. The
 * units and the best scores arrive as one joined request, and `specialTests` merges them into
 * rows. A row only displays its test and reports a press; the parent decides through `onTest` what
 * the press leads to.
 */
import target from '@lobehub/fluent-emoji-3d/assets/1f3af.webp'
import { Pressable, Text, View } from 'react-native'
import { LoadRow } from '@/components/ui/layout/LoadState'
import { joined } from '@/core/api/useRequest'
import { useTermTests } from '@/core/learning/mockTests'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { MarkIcon, outcomes } from '../MarkIcon'
import { type SpecialTest, specialTests } from './rules'
import { SprintSection } from './SprintSection'

/**
 * `onTest` receives the whole test, so the parent has both the `evaluate_id` and the `unitid` it
 * needs to start it.
 */
export function SpecialTestCard({ term, onTest }: { term: number; onTest: (test: SpecialTest) => void }) {
  // Joining gives one loading state and one `reload` for both requests, so no row appears with its
  // score still pending.
  const { data, isFetching, reload } = joined(useTermTests())

  return (
    <SprintSection
      title="考前专项模拟练"
      text="智能挑选各个单元的知识点题型组成模拟卷测试。"
      icon={target}
      tint="#D9F0FF"
    >
      {data ? (
        specialTests(data.units?.unit_list, data.scores?.test_highest_score, term).map((test) => (
          <SprintTestRow key={`${test.evaluate_id} ${test.unitid}`} test={test} onPress={() => onTest(test)} />
        ))
      ) : (
        <LoadRow isLoading={isFetching} onRetry={reload} />
      )}
    </SprintSection>
  )
}

/**
 * `title` is empty for a unit number that has no label, such as 13. The spoken label then starts
 * with `name` instead, as in "周长，立即训练".
 */
function SprintTestRow({ test: { title, name, isTaken }, onPress }: { test: SpecialTest; onPress: () => void }) {
  // A best score of 0 also counts as taken, so such a row is green and offers to train again.
  const color = isTaken ? '#1FB45C' : '#FF9446'
  const text = isTaken ? '再次训练' : '立即训练'
  return (
    <View style={s.row}>
      <View style={[s.bar, { backgroundColor: isTaken ? '#55E18E' : '#F9DF5B' }]} />
      <View style={s.words}>
        <Text style={s.title}>{title}</Text>
        <Text numberOfLines={1} style={s.name}>
          {name}
        </Text>
      </View>
      <Pressable
        role="button"
        aria-label={`${title || name}，${text}`}
        onPress={onPress}
        style={[s.button, { borderColor: color }]}
      >
        <Text style={[s.buttonText, { color }]}>{text}</Text>
        {isTaken && <MarkIcon outcome={outcomes.right} style={s.tick} />}
      </Pressable>
    </View>
  )
}

/**
 * `words` takes the width that the bar and the button leave, so a long name is cut short instead
 * of squeezing the button. The tick's negative offsets let it stick out over the button's corner.
 */
const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', gap: 20, height: 124 },
  bar: { width: 10, height: 64, borderRadius: 5 },
  words: { flex: 1, gap: 4 },
  title: { fontSize: 30, fontWeight: 'bold', color: colors.text },
  name: { fontSize: 26, color: colors.textSecondary },
  button: { alignItems: 'center', justifyContent: 'center', width: 180, height: 72, borderWidth: 3, borderRadius: 36 },
  buttonText: { fontSize: 28, fontWeight: 'bold' },
  tick: { position: 'absolute', top: -12, right: -6 },
})
