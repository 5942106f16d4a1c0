/*
 * Presents a free lesson for new users until its deadline. Without a `video` in the home data the
 * panel offers three subject cards; with one it shows that lesson. A pick runs from `choose`
 * through `choice` to the server, the answer's video is stored as `presentedVideo`, and
 * `reloadOffer` fetches the offer again, so the panel switches on fresh data and not on local
 * state. `isActive` is handed to the clock, the finger and the avatars alike.
 */
import ruler from '@lobehub/fluent-emoji-3d/assets/1f4d0.webp'
import cart from '@lobehub/fluent-emoji-3d/assets/1f6d2.webp'
import abacus from '@lobehub/fluent-emoji-3d/assets/1f9ee.webp'
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import balloon from '@lobehub/fluent-emoji-3d/assets/1f388.webp'
import { delay } from 'es-toolkit/promise/delay'
import { Image } from 'expo-image'
import { StyleSheet, Text, View } from 'react-native'
import { sensorsTrack } from '@/analytics/sensors'
import { openNewUserVideo } from '@/components/check-user-course/openNewUserVideo'
import { PlayBadge } from '@/components/ui/PlayBadge'
import { useAction } from '@/core/actions/useAction'
import { type CourseTopic, courseEntranceApi, type NewUserVideo } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { listOf, numberOf } from '@/core/utils/safe'
import { fixedBox } from '@/platform/fixedBox'
import { gradient } from '@/platform/gradient'
import { homeState, updateHome, useHomeData } from '../data'
import { useIsInSight } from '../exposure'
import { CODE } from '../rules'
import { AvatarTicker } from './AvatarTicker'
import { useClock, useIsBefore } from './clock'
import { CardSection, type SectionProps } from './Section'
import { ServerPicture } from './ServerPicture'
import { TopicChoice, topicNames } from './TopicChoice'
import { Touchable } from './Touchable'

/**
 * `cardPicture` looks a topic up here without a fallback, so each topic that `TopicChoice` offers
 * needs an entry. `ground` holds the colour stops for `gradient`.
 */
const cards = {
  1: { object: ruler, ground: '#4FD6A8, #12A374' },
  2: { object: abacus, ground: '#5CC2FF, #1385E8' },
  3: { object: cart, ground: '#B79CFF, #7B5CF0' },
}

/**
 * Fills the card absolutely and so takes no part in its layout: the card's size comes from
 * `s.card`, and the subject name that `TopicChoice` renders afterwards lies on top.
 */
const cardPicture = (topic: CourseTopic) => (
  <View style={[StyleSheet.absoluteFill, s.ground, gradient(cards[topic].ground)]}>
    <View style={s.halo}>
      <Image source={cards[topic].object} style={s.object} />
    </View>
  </View>
)

/**
 * Reports the click before the request goes out, so a failed request is still counted as a click.
 * Topic 2 is reported as 培优新人福利_运算. The request is returned for `useAction` to follow.
 */
function chooseNewUserCourse(topic: CourseTopic) {
  sensorsTrack('homepage_CLICK', { btn_name: `培优新人福利_${topicNames[topic]}` })
  return courseEntranceApi.chooseNewUserVideo(topic)
}

/** Behind the modal that presents the picked lesson, the section switches once the modal's card is there. */
async function reloadOffer() {
  // Reads the state that `onDone` writes, so the wait after a pick depends on that write having
  // come first. With no presented video the refetch starts at once.
  if (homeState().presentedVideo) await delay(1500)
  return refetch(courseEntranceApi.getNewUserVideo)
}

/** A new user's free lesson: three subjects to pick from, then the picked lesson, until the offer ends. */
export function NewUserOffer({ exposure }: SectionProps) {
  // The empty object lets the destructuring work before the data is there; both values are then
  // undefined.
  const { end_timestamp, video } = useHomeData('newUserOffer') ?? {}
  // In seconds. `useIsBefore` and `TimeLeft` get it times 1000, so 1,700,000,000 becomes
  // 1,700,000,000,000 milliseconds, while `Lesson` passes the seconds on unchanged.
  const end = numberOf(end_timestamp)
  const isOpen = useIsBefore(end * 1000)
  const isActive = useIsInSight(exposure, CODE.newUserOffer)
  const choice = useAction(chooseNewUserCourse, {
    reload: [reloadOffer],
    // An answer without a video stores undefined, which also clears an earlier `presentedVideo`.
    onDone: (answer) => updateHome({ presentedVideo: answer?.data?.video }),
  })
  const choose = (topic: CourseTopic) => {
    // A press is dropped while the tracker says this section has just moved, so a tap meant for
    // what stood there a moment ago does not pick a subject.
    if (!exposure.hasJustMoved(CODE.newUserOffer)) choice.run(topic)
  }
  // Has to stay below the hooks: the offer can end while the section is mounted, and React needs
  // the same hooks on every render.
  if (!isOpen) return null

  return (
    <CardSection>
      <View style={[s.panel, video ? s.withVideo : s.withChoice, gradient('#FFE2C7, #FFF8F0 45%, #FFFFFF')]}>
        <Image source={balloon} style={s.balloon} />
        <View style={s.head}>
          <Image source={gift} style={s.gift} />
          <Text role="heading" style={s.title}>
            新人福利
          </Text>
          <Text style={s.ending}>福利即将截止</Text>
          <TimeLeft deadline={end * 1000} isActive={isActive} />
        </View>
        {video ? (
          <Lesson video={video} end={end} isActive={isActive} />
        ) : (
          <TopicChoice
            isMoving={isActive}
            isBusy={choice.isBusy}
            picture={cardPicture}
            onChoose={choose}
            cardStyle={s.card}
          />
        )}
      </View>
    </CardSection>
  )
}

/**
 * A component of its own, so that updates from `useClock` re-render this text and not the whole
 * panel. The fixed width in `s.clock` keeps the title row still as the digits change.
 */
function TimeLeft({ deadline, isActive }: { deadline: number; isActive: boolean }) {
  return <Text style={[s.clock, fixedBox]}>{useClock(deadline, isActive).join(':')}</Text>
}

/**
 * The whole lesson is one button. The "立即学习" box is a plain view inside it, so a press there and a
 * press on the cover do the same.
 */
const Lesson = ({ video, end, isActive }: { video: NewUserVideo; end: number; isActive: boolean }) => (
  <Touchable onPress={() => openNewUserVideo(video, end, '培优新人福利_去学习')} style={s.lesson}>
    <ServerPicture source={video.cover} style={s.cover}>
      <PlayBadge />
    </ServerPicture>
    <View style={s.about}>
      <Text numberOfLines={1} style={s.name}>
        {video.name}
      </Text>
      <Text numberOfLines={1} style={s.note}>
        {video.intro}
      </Text>
      <View style={s.learners}>
        <AvatarTicker avatars={listOf(video.user_avatars)} isActive={isActive} />
        <Text style={s.note}>参与练习</Text>
      </View>
      <View style={[s.button, gradient('90deg, #FF9A3D, #FF5744')]}>
        <Text style={s.buttonText}>立即学习</Text>
      </View>
    </View>
  </Touchable>
)

/**
 * The panel heights are sums: 108 for the head plus 210 for the cover plus 32 below gives 350, and
 * 108 plus 244 for a card plus 32 gives 384. A change to any of these parts has to be carried over
 * to `withVideo` or `withChoice`.
 */
const s = sheet({
  panel: { borderRadius: 32, overflow: 'hidden' },
  withVideo: { height: 350 },
  withChoice: { height: 384 },
  balloon: { position: 'absolute', top: 8, left: hd(256, 300), width: 72, height: 72, opacity: 0.55 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10, height: 108, paddingHorizontal: 32 },
  gift: { width: 56, height: 56 },
  title: { flex: 1, fontSize: 36, fontWeight: 'bold', color: '#E8431F' },
  ending: { fontSize: 24, color: '#A14A1C' },
  clock: {
    width: 136,
    height: 42,
    borderRadius: 12,
    overflow: 'hidden',
    fontSize: 26,
    lineHeight: 42,
    fontWeight: 'bold',
    textAlign: 'center',
    color: colors.white,
    backgroundColor: colors.attention,
  },
  card: { width: hd(198, 362), height: 244 },
  ground: { alignItems: 'center', paddingTop: 20, borderRadius: 28 },
  halo: { padding: 20, borderRadius: 76, backgroundColor: 'rgba(255, 255, 255, 0.85)' },
  object: { width: 104, height: 104 },
  lesson: { flexDirection: 'row', gap: 24, paddingHorizontal: 32 },
  cover: { width: hd(300, 374), height: 210, borderRadius: 20 },
  about: { flex: 1, justifyContent: 'space-between' },
  name: { fontSize: 30, fontWeight: 'bold', color: colors.text },
  note: { fontSize: 24, color: colors.textSecondary },
  learners: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  button: { maxWidth: 320, height: 64, alignItems: 'center', justifyContent: 'center', borderRadius: 32 },
  buttonText: { fontSize: 28, fontWeight: 'bold', color: colors.white },
})
