/*
 * Offers three subjects as cards, with a finger that wanders from one to the next. The component
 * holds only the finger's position; the picture, the card's size and what a choice does come from
 * the caller, which is how different sections can share it.
 */
import finger from '@lobehub/fluent-emoji-3d/assets/1f446.webp'
import { Image } from 'expo-image'
import { type ReactNode, useEffect, useState } from 'react'
import { type StyleProp, Text, View, type ViewStyle } from 'react-native'
import type { CourseTopic } from '@/core/api'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { Touchable } from './Touchable'

/**
 * `NewUserOffer` builds its click reports from these names, so a new wording changes the reported
 * button names too.
 */
export const topicNames = { 1: '几何', 2: '运算', 3: '应用' } as const
/**
 * Sets the order of the cards and, by its length, the finger's cycle.
 */
const TOPICS = [1, 2, 3] as const

type Props = {
  /** The finger moves on to the next card every second. */
  isMoving: boolean
  /** A choice is being sent, or what can be chosen is on its way. */
  isBusy: boolean
  /**
   * Rendered before the subject name, so an absolutely placed picture ends up behind it.
   */
  picture: (topic: CourseTopic) => ReactNode
  onChoose: (topic: CourseTopic) => void
  /**
   * Has to bring the size, as `s.card` only aligns the content.
   */
  cardStyle: StyleProp<ViewStyle>
}

/** The three subject cards of the new-user offer and of the ranking race. */
export function TopicChoice({ isMoving, isBusy, picture, onChoose, cardStyle }: Props) {
  const [step, setStep] = useState(0)
  useEffect(() => {
    if (!isMoving) return
    // Steps run 0, 1, 2 and then (2 + 1) % 3 = 0. The updater form matters: the timer outlives
    // many renders and would otherwise keep counting from an old `step`.
    const timer = setInterval(() => setStep((last) => (last + 1) % TOPICS.length), 1000)
    return () => clearInterval(timer)
  }, [isMoving])

  return (
    <View style={s.row}>
      {TOPICS.map((topic, at) => (
        <View key={topic}>
          <Card topic={topic} isBusy={isBusy} picture={picture} onChoose={onChoose} cardStyle={cardStyle} />
          <Image source={finger} style={[s.finger, at !== step && s.hidden]} />
        </View>
      ))}
    </View>
  )
}

const Card = ({ topic, isBusy, picture, onChoose, cardStyle }: Omit<Props, 'isMoving'> & { topic: CourseTopic }) => (
  <Touchable aria-busy={isBusy} onPress={() => onChoose(topic)} style={[s.card, cardStyle, isBusy && s.busy]}>
    {picture(topic)}
    <Text style={s.name}>{topicNames[topic]}</Text>
  </Touchable>
)

/**
 * The finger overlaps the card, so `pointerEvents: 'none'` lets presses through to it. `hidden`
 * uses opacity, which keeps all three images mounted as the finger moves.
 */
const s = sheet({
  row: { flexDirection: 'row', justifyContent: 'center', gap: hd(14, 48) },
  card: { alignItems: 'center', justifyContent: 'flex-end' },
  busy: { opacity: 0.7 },
  name: { marginBottom: hd(20, 26), fontSize: hd(32, 38), fontWeight: 'bold', color: colors.white },
  finger: {
    position: 'absolute',
    pointerEvents: 'none',
    right: -8,
    bottom: -14,
    width: 80,
    height: 80,
    transform: [{ rotate: '-25deg' }],
  },
  hidden: { opacity: 0 },
})
