/*
 * Draws the two halves of a participant's card: the rank on the left, which opens the race page,
 * and the current lesson on the right, which opens the course player. While the season runs, the
 * left half shows progress within the rank; afterwards it offers the season's results. A one-time
 * hint above the card points at the rank, and whether it was dismissed is kept in storage across
 * launches.
 */
import { Image } from 'expo-image'
import { useEffect, useState } from 'react'
import { Text, View } from 'react-native'
import { rankPictures } from '@/components/rank-points-panel/rankPictures'
import { ProgressBar } from '@/components/ui/ProgressBar'
import type { RankEntrance } from '@/core/api'
import { navigate } from '@/core/navigation'
import { isStored, storage } from '@/core/storage'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { ServerPicture } from '../ServerPicture'
import { Touchable } from '../Touchable'
import { openRacePage, reportRaceClick } from './actions'
import { rankProgress } from './rules'

/**
 * Changing this key would show the hint again to users who have already dismissed it.
 */
const HINT_KEY = 'AOSHUGUIDE'

/**
 * Both records are required here, so the caller has to check that the user has a rank and a lesson
 * before it renders this.
 */
type Props = {
  rank: NonNullable<RankEntrance['user_rank']>
  lesson: NonNullable<RankEntrance['plan_video']>
  /** The season has not ended. */
  isRunning: boolean
}

/** A participant's rank badge beside today's lesson. */
export function Standing({ rank, lesson, isRunning }: Props) {
  // Starts hidden, since storage answers later: a user who has dismissed the hint must not see it
  // flash up and push the card down.
  const [hasHint, setHasHint] = useState(false)
  useEffect(() => {
    isStored(HINT_KEY).then((wasDismissed) => setHasHint(!wasDismissed))
  }, [])

  // Hides the hint at once without waiting for storage. With `expires` null the record never runs
  // out, so the hint stays away for good.
  const dismissHint = () => {
    setHasHint(false)
    storage.save({ key: HINT_KEY, data: true, expires: null })
  }
  // Pressing the badge does what the hint asks for, so it dismisses the hint as well.
  const openRank = () => {
    reportRaceClick('段位勋章')
    openRacePage()
    dismissHint()
  }
  const openLesson = () => {
    reportRaceClick('知识点')
    // One label serves as both the source and the entry type.
    const label = '首页-奥数排位赛'
    // Opens the course pack at this very lesson; the pack's id alone would not say which video to
    // play.
    navigate('advanceClass2', {
      course_pack_id: lesson.course_pack_id,
      currentVideoId: lesson.id,
      来源: label,
      入口类型: label,
    })
  }
  // Worked out in either case but shown only while the season runs. A user with 25 of 100 points
  // gets a quarter of the bar and `25/100`.
  const { percent, text } = rankProgress(rank)

  // The hint is a child of the card, outside both halves, so a press on it only dismisses it and
  // opens nothing.
  return (
    <View style={[s.card, hasHint && s.belowHint]}>
      <Touchable onPress={openRank} style={s.rank}>
        <Image source={rankPictures[rank.rank_name]} contentFit="contain" style={s.badge} />
        <Text style={s.name}>{rank.rank_name}</Text>
        {isRunning ? (
          <>
            <ProgressBar percent={percent} color={colors.reward} style={s.track} />
            <Text style={s.note}>{text}</Text>
          </>
        ) : (
          <View style={[s.results, gradient('90deg, #FF9A3D, #FF5744')]}>
            <Text style={s.onDark}>查看赛季结算</Text>
          </View>
        )}
      </Touchable>
      <View style={s.topic}>
        <Text numberOfLines={1} style={s.note}>
          当前专题 <Text style={s.name}>{lesson.course_pack_name}</Text>
        </Text>
        <Touchable onPress={openLesson} style={s.lesson}>
          <ServerPicture source={lesson.cover} style={s.cover}>
            <Text style={[s.onDark, s.state, lesson.is_finished && s.finished]}>
              {lesson.is_finished ? '已学习' : '今日学习'}
            </Text>
          </ServerPicture>
          <Text numberOfLines={1} style={s.lessonName}>
            {lesson.name}
          </Text>
        </Touchable>
      </View>
      {hasHint && (
        <Touchable onPress={dismissHint} style={s.hint}>
          <View style={s.hintArrow} />
          <Text style={s.onDark}>点击这里查看赛程 ×</Text>
        </Touchable>
      )}
    </View>
  )
}

/**
 * Shared by the bubble and its arrow, which must match to look like one shape.
 */
const HINT_COLOR = '#22223B'

/**
 * The hint starts 50 above the card, and `belowHint` moves the card down by 56 to make room, so
 * the two numbers belong together. The arrow is a 16-wide square turned by 45 degrees; its centre
 * lies 1 above the bubble's lower edge, so roughly its lower half sticks out as a point.
 */
const s = sheet({
  card: {
    flexDirection: 'row',
    gap: hd(20, 64),
    height: hd(236, 360),
    marginHorizontal: hd(24, 140),
    padding: hd(14, 28),
    borderRadius: 28,
    backgroundColor: colors.card,
  },
  // Leaves room for the hint, below the season's dates.
  belowHint: { marginTop: 56 },
  rank: { width: hd(220, 320), alignItems: 'center', justifyContent: 'space-between' },
  badge: { width: hd(112, 190), height: hd(112, 190) },
  name: { fontSize: 26, fontWeight: 'bold', color: colors.text },
  track: { width: '80%', height: 12, borderRadius: 6, backgroundColor: colors.lilacPale },
  note: { fontSize: 24, color: colors.textSecondary },
  results: { paddingVertical: 6, paddingHorizontal: 20, borderRadius: 28 },
  onDark: { fontSize: 24, lineHeight: 36, color: colors.white },
  topic: { flex: 1, gap: 8 },
  lesson: { flex: 1, gap: 4 },
  cover: { flex: 1, borderRadius: 16 },
  state: {
    alignSelf: 'flex-start',
    paddingHorizontal: 14,
    borderBottomRightRadius: 16,
    backgroundColor: colors.attention,
  },
  finished: { backgroundColor: '#12A374' },
  lessonName: { fontSize: 26, color: colors.text },
  hint: {
    position: 'absolute',
    top: -50,
    left: hd(0, 56),
    paddingVertical: 4,
    paddingHorizontal: 16,
    borderRadius: 14,
    backgroundColor: HINT_COLOR,
  },
  hintArrow: {
    position: 'absolute',
    bottom: -7,
    left: 116,
    width: 16,
    height: 16,
    backgroundColor: HINT_COLOR,
    transform: [{ rotate: '45deg' }],
  },
})
