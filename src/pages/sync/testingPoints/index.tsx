/*
 * Shows a part's testing points, grouped by knowledge item, with a button that opens their
 * practice. The route's `part_id` selects the record, `partContentOf` turns the response into a
 * `LoadedPart`, and `groupsOf` arranges its points for display. `LoadState` hands the loaded part
 * to the content, so the button needs no check for a missing part.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { useSensorsPageTime } from '@/analytics/pageHooks'
import { PillButton } from '@/components/ui/controls/PillButton'
import { LoadState } from '@/components/ui/layout/LoadState'
import { MeadowFooter } from '@/components/ui/layout/MeadowFooter'
import { Screen } from '@/components/ui/layout/Screen'
import { Mascot } from '@/components/ui/Mascot'
import { syncLearnApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { navigate, useParams } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { type LoadedPart, partContentOf } from '../partContent'
import { trackClick } from '../trackClick'
import { groupsOf } from './rules'

/**
 * Sent as the `do_type` of the practice that this page opens.
 */
const TESTING_POINT_PRACTICE = 1002

/**
 * Uses the `name_id` of the loaded record, not the `part_id` from the route.
 */
function practise({ name_id }: LoadedPart) {
  navigate('webContentVideo', { name_id, do_type: TESTING_POINT_PRACTICE })
  trackClick('考点大纲页_必考练习', '考点练习做题页')
}

export default function TestingPointsPage() {
  const { part_id } = useParams('testingPoints')
  // `part_id` is part of the key, so the records of different parts are kept apart.
  const request = useRequest(
    [syncLearnApi.getSyncLearnPartInfo, part_id],
    async () => {
      const { data } = await syncLearnApi.getSyncLearnPartInfo({ part_id })
      // As a failure, it leaves the previous record on screen.
      if (!data) throw new Error('No part content')
      // Converted within the request, so the rendering below works on a `LoadedPart` and not on
      // the raw response.
      return partContentOf(data)
    },
    { onFocus: true },
  )
  useSensorsPageTime('sync_exam_STAY')

  // `groupsOf` returns a knowledge item once, which makes it usable as a key. Points are keyed by
  // `place` because two of them may have the same text; with the second of three points empty, the
  // keys are 0 and 2. An item whose points are all empty still shows its blue box, with nothing
  // beside it.
  return (
    <Screen
      header={{
        title: '考点大纲',
        isCenter: true,
        textColor: '#000',
        textStyle: s.header,
        leftBtnBg: s.back,
        from: '同步课堂详情页',
      }}
      backdrop={<View style={[StyleSheet.absoluteFill, gradient('#CFEDFF, #F6FBFF 50%')]} />}
      edges={['top']}
    >
      <LoadState request={request}>
        {(part) => (
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.content}>
            <View>
              <Mascot size={hd(180, 320)} style={s.mascot} />
              <View style={[s.band, gradient('90deg, #1FA5FF, #0B7AD6')]}>
                <Text role="heading" style={s.title}>
                  {part.name}
                </Text>
              </View>
            </View>
            {groupsOf(part.testing_points).map(({ knowledge, points }) => (
              <View key={knowledge} style={s.group}>
                <View style={s.knowledge}>
                  <Text numberOfLines={4} style={s.knowledgeText}>
                    {knowledge}
                  </Text>
                </View>
                <View style={s.brace} />
                <View style={s.points}>
                  {points.map(({ place, chip, text }) => (
                    <View key={place} style={s.point}>
                      <Text style={s.chip}>{chip}</Text>
                      <Text numberOfLines={2} style={s.pointText}>
                        {text}
                      </Text>
                    </View>
                  ))}
                </View>
              </View>
            ))}
            <PillButton text="考点练习" onPress={() => practise(part)} style={s.practise} />
            <MeadowFooter minHeight={24} />
          </ScrollView>
        )}
      </LoadState>
    </Screen>
  )
}

/**
 * `brace` is an empty view with borders on three sides and rounded left corners; it stretches to
 * the height of its group and so brackets the points. The negative margin of `mascot` pulls the
 * title band up over the picture's lower edge. `chip` hides its overflow because iOS doesn't
 * otherwise clip a Text's background to its rounded corners.
 */
const s = sheet({
  header: { fontSize: 32 },
  back: { backgroundColor: 'transparent' },
  content: { flexGrow: 1, gap: hd(36, 64), paddingHorizontal: SIDE_SPACE },
  mascot: { alignSelf: 'center', marginBottom: -24 },
  band: { padding: 32, borderRadius: 28 },
  title: { fontSize: 40, fontWeight: 'bold', color: colors.white, textAlign: 'center' },
  group: { flexDirection: 'row', alignItems: 'center', gap: hd(10, 28) },
  knowledge: {
    width: hd(180, 280),
    paddingHorizontal: 14,
    paddingVertical: 28,
    borderRadius: 24,
    backgroundColor: '#0B7AD6',
  },
  knowledgeText: { fontSize: 28, fontWeight: 'bold', color: colors.white, textAlign: 'center' },
  brace: {
    alignSelf: 'stretch',
    width: 16,
    marginVertical: 36,
    borderWidth: 3,
    borderRightWidth: 0,
    borderColor: '#7CCBFF',
    borderTopLeftRadius: 16,
    borderBottomLeftRadius: 16,
  },
  points: { flex: 1, gap: 16 },
  point: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: 110,
    paddingHorizontal: 14,
    borderWidth: 2,
    borderColor: '#B5E1FF',
    borderRadius: 24,
    backgroundColor: colors.card,
  },
  chip: {
    overflow: 'hidden',
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderRadius: 20,
    fontSize: 24,
    fontWeight: 'bold',
    color: '#7A4A00',
    backgroundColor: '#FFE977',
  },
  pointText: { flex: 1, fontSize: hd(26, 30), color: colors.text, textAlign: 'center' },
  practise: { alignSelf: 'center', width: 560, marginTop: 16 },
})
