import finger from '@lobehub/fluent-emoji-3d/assets/1f446.webp'
import { Image } from 'expo-image'
import { type ReactNode, useEffect, useState } from 'react'
import { type StyleProp, Text, View, type ViewStyle } from 'react-native'
import type { CourseTopic } from '@/core/api'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { Touchable } from './Touchable'

export const topicNames = { 1: '几何', 2: '运算', 3: '应用' } as const
const TOPICS = [1, 2, 3] as const

type Props = {
  /** The finger moves on to the next card every second. */
  isMoving: boolean
  picture: (topic: CourseTopic) => ReactNode
  onChoose: (topic: CourseTopic) => void
  cardStyle: StyleProp<ViewStyle>
}

/** The three subject cards of the new-user offer and of the ranking race. */
export function TopicChoice({ isMoving, picture, onChoose, cardStyle }: Props) {
  const [step, setStep] = useState(0)
  useEffect(() => {
    if (!isMoving) return
    const timer = setInterval(() => setStep((last) => (last + 1) % TOPICS.length), 1000)
    return () => clearInterval(timer)
  }, [isMoving])

  return (
    <View style={s.row}>
      {TOPICS.map((topic, at) => (
        <Touchable key={topic} onPress={() => onChoose(topic)} style={[s.card, cardStyle]}>
          {picture(topic)}
          <Text style={s.name}>{topicNames[topic]}</Text>
          <Image source={finger} style={[s.finger, at !== step && s.hidden]} />
        </Touchable>
      ))}
    </View>
  )
}

const s = sheet({
  row: { flexDirection: 'row', justifyContent: 'center', gap: hd(14, 48) },
  card: { alignItems: 'center', justifyContent: 'flex-end' },
  name: { marginBottom: hd(20, 26), fontSize: hd(32, 38), fontWeight: 'bold', color: colors.white },
  finger: { position: 'absolute', right: -8, bottom: -14, width: 80, height: 80, transform: [{ rotate: '-25deg' }] },
  hidden: { opacity: 0 },
})
