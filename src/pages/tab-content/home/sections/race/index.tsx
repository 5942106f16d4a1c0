/*
 * Draws the ranking race from the home's `race` data: the star pool and the season's dates on top,
 * and below them either the subjects to join with or the user's standing. Two clocks govern it:
 * one says whether the season can still be joined, the other whether the section keeps its place.
 * Choosing a subject is posted to the server, the race data is fetched again, and the race page
 * opens with the course that came back.
 */
import trophy from '@lobehub/fluent-emoji-3d/assets/1f3c6.webp'
import star from '@lobehub/fluent-emoji-3d/assets/1f31f.webp'
import sparkles from '@lobehub/fluent-emoji-3d/assets/2728.webp'
import { Image } from 'expo-image'
import { StyleSheet, Text, View } from 'react-native'
import { toastRefusal, useAction } from '@/core/actions/useAction'
import { type CourseTopic, courseEntranceApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { formatDateYMD } from '@/core/utils/format'
import { numberOf } from '@/core/utils/safe'
import { gradient } from '@/platform/gradient'
import { useHomeData } from '../../data'
import { useIsInSight } from '../../exposure'
import { CODE } from '../../rules'
import { useIsBefore, useStands } from '../clock'
import { CardSection, type SectionProps } from '../Section'
import { TopicChoice, topicNames } from '../TopicChoice'
import { openRacePage, reportRaceClick } from './actions'
import { digits, topicCards } from './pictures'
import { pickQuery } from './rules'
import { Standing } from './Standing'

/**
 * Subject codes start at 1, the pictures at index 0.
 */
const cardPicture = (topic: CourseTopic) => <Image source={topicCards[topic - 1]} style={StyleSheet.absoluteFill} />

/**
 * The press is reported before the request, so it counts even if the server refuses it.
 */
function chooseCourse(topic: CourseTopic) {
  reportRaceClick(topicNames[topic])
  return courseEntranceApi.postRankChooseCourse(topic)
}

/** The season of the ranking race: its star pool, then the subjects to join with, or the user's rank and lesson. */
export function Race({ exposure }: SectionProps) {
  const race = useHomeData('race')
  // From the server's seconds to the milliseconds that the clock hooks compare.
  const end = numberOf(race?.end_time) * 1000
  const isRunning = useIsBefore(end)
  // Can outlive `isRunning`. A season that ends at 23:59:59 on 31 January and was sent that day
  // still stands after its end, because a minute later is already 1 February. Once an answer dated
  // 1 February arrives, it no longer does.
  const stands = useStands(end, race?.day)
  const isInSight = useIsInSight(exposure, CODE.race)
  const choice = useAction(chooseCourse, {
    reload: [() => refetch(courseEntranceApi.getRankEntrance)],
    // The race page needs the picked course for its query, so an answer without data opens
    // nothing.
    onDone: (answer) => answer?.data && openRacePage(pickQuery(answer.data)),
    onRefused: (failure) => toastRefusal(failure, '提交失败,请稍后重试'),
  })
  const choose = (topic: CourseTopic) => {
    // A press counts only while the season runs, and not when the section has just shifted under
    // the finger, as it may have been meant for something else. Joining can't be undone here, so a
    // stray press matters.
    if (isRunning && !exposure.hasJustMoved(CODE.race)) choice.run(topic)
  }
  // A user who has a lesson keeps the section even after the season no longer stands, and with it
  // the way to the results.
  if (!race || !(stands || race.plan_video)) return null

  const { user_rank, plan_video } = race
  // One number for each digit: 1205.7 becomes 1205 and then [1, 2, 0, 5], while a negative amount
  // becomes the single digit 0. A minus sign or a decimal point would have no picture in `digits`.
  const pool = [...String(Math.max(0, Math.trunc(numberOf(race.current_reward_stars))))].map(Number)
  // `formatDateYMD` gets the server's seconds here, unlike `end` above, which is in milliseconds.
  const period = [race.start_time, race.end_time].map((time) => formatDateYMD(numberOf(time))).join('~')
  // The standing needs both a rank and a lesson; with either missing, the subjects are shown
  // instead. They move only while in sight and only for a user without a rank, and they count as
  // busy once the season is over.
  return (
    <CardSection shadowStyle={s.upperHalf}>
      <View style={[s.panel, user_rank && plan_video ? s.joined : s.open, gradient('#3D3BC9, #6F63F2 55%, #9DB8FF')]}>
        <Image source={trophy} style={s.trophy} />
        <Image source={star} style={s.star} />
        <Image source={sparkles} style={s.sparkles} />
        <View style={s.prize}>
          <Text role="heading" style={s.prizeTitle}>
            当前星光奖池
          </Text>
          <View role="img" aria-label={pool.join('')} style={s.digits}>
            {pool.map((digit, at) => (
              <Image key={at} source={digits[digit]} style={[s.digit, digit === 1 && s.one]} />
            ))}
          </View>
        </View>
        <Text numberOfLines={1} style={s.season}>
          {race.season_name} {period}
        </Text>
        {user_rank && plan_video ? (
          <Standing rank={user_rank} lesson={plan_video} isRunning={isRunning} />
        ) : (
          <>
            <Text style={s.invitation}>选一个专题，参加排位赛</Text>
            <TopicChoice
              isMoving={isInSight && !user_rank}
              isBusy={choice.isBusy || !isRunning}
              picture={cardPicture}
              onChoose={choose}
              cardStyle={s.card}
            />
          </>
        )}
      </View>
    </CardSection>
  )
}

/**
 * The digits overlap: a margin of -2.5 on either side draws neighbours 5 closer. The 1 has a
 * narrower box than the other digits, 32.7 against 42.
 */
const s = sheet({
  upperHalf: { top: 0, height: '50%' },
  panel: { justifyContent: 'space-between', paddingVertical: hd(24, 32), borderRadius: 32, overflow: 'hidden' },
  open: { height: hd(516, 619) },
  joined: { minHeight: hd(440, 602) },
  trophy: {
    position: 'absolute',
    top: 24,
    left: hd(32, 220),
    width: 112,
    height: 112,
    transform: [{ rotate: '-10deg' }],
  },
  star: { position: 'absolute', top: 44, right: hd(56, 250), width: 88, height: 88 },
  sparkles: { position: 'absolute', top: 16, right: hd(20, 190), width: 48, height: 48 },
  prize: {
    alignSelf: 'center',
    alignItems: 'center',
    minWidth: 320,
    paddingVertical: 10,
    paddingHorizontal: 24,
    borderWidth: 2,
    borderRadius: 28,
    borderColor: 'rgba(255, 222, 120, 0.7)',
    backgroundColor: 'rgba(22, 18, 110, 0.45)',
  },
  prizeTitle: { fontSize: 26, lineHeight: 38, fontWeight: 'bold', color: '#FFE58F' },
  digits: { flexDirection: 'row' },
  digit: { width: 42, height: 48, marginHorizontal: -2.5 },
  one: { width: 32.7 },
  season: { fontSize: 24, textAlign: 'center', color: colors.white },
  invitation: { fontSize: 32, fontWeight: 'bold', textAlign: 'center', color: colors.butterPale },
  card: { width: hd(200, 260), height: hd(240, 312) },
})
