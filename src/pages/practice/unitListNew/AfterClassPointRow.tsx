/*
 * Renders one knowledge point as a pressable row with its name, question count, best score and
 * number of learners. The row decides only how a lock looks; what a press does is up to the
 * caller, which passes a different handler for locked chapters.
 */
import { Image } from 'expo-image'
import { Pressable, Text, View } from 'react-native'
import { type KnowledgePoint, selectThemeType, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import record from '@/pages/assets/unitlist/record.svg'
import { MEMBER_BACKGROUND, MemberFrame } from './MemberFrame'

type Props = { point: KnowledgePoint; isLocked: boolean; isLast: boolean; onPress: () => void }

/**
 * A score of exactly 0 means there is none to show, so its text is left out. Others are rounded
 * down: 89.7 shows as 89.
 */
export function AfterClassPointRow({ point, isLocked, isLast, onPress }: Props) {
  const isLight = useAppSelector(selectThemeType) === 'lightTheme'
  // The lock takes precedence over the theme, so a locked row has the same tint in each theme.
  const backgroundColor = isLocked ? MEMBER_BACKGROUND : isLight ? colors.white : '#F6F6F6'
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [s.row, { backgroundColor }, pressed && s.pressed]}
    >
      {isLast && <Image source={record} style={s.record} />}
      <View style={s.about}>
        <Text numberOfLines={2} style={s.name}>
          {point.name}
        </Text>
        <Text style={s.questions}>{point.timu_num}道易考题</Text>
      </View>
      <View style={s.results}>
        {point.max_score !== 0 && <Text style={s.score}>分数:&nbsp;{Math.floor(point.max_score)}</Text>}
        <Text style={s.learners}>{point.all_finish_times}位同学已掌握</Text>
      </View>
      {isLocked && <MemberFrame />}
    </Pressable>
  )
}

/**
 * A row takes 178 + 26 = 204 design units. Keep that within heights.nextRow, which is 206, or the
 * clipped container in ChapterPointList cuts off the last rows of long chapters.
 */
const s = sheet({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 178,
    marginBottom: 26,
    paddingHorizontal: 32,
    borderRadius: 24,
    overflow: 'hidden',
  },
  pressed: { opacity: 0.7 },
  record: { position: 'absolute', top: 0, left: 0, width: 60, height: 60 },
  about: { flex: 1, alignItems: 'flex-start', gap: 14 },
  name: { fontSize: hd(30, 32), fontWeight: 'bold', color: colors.text },
  questions: {
    paddingHorizontal: 18,
    borderRadius: 20,
    overflow: 'hidden',
    fontSize: 22,
    lineHeight: 40,
    color: colors.primary,
    backgroundColor: colors.primaryPale,
  },
  results: { alignItems: 'flex-end', gap: 14, marginLeft: 20 },
  score: { fontSize: 30, fontWeight: 'bold', color: '#FF994E' },
  learners: { fontSize: 22, color: colors.textHint },
})
