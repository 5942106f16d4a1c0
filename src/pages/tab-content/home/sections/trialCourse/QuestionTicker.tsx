import { useEffect, useRef, useState } from 'react'
import { Animated, Easing, Text, View } from 'react-native'
import type { TrialCourseEntry } from '@/core/api'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { nativeDriver } from '@/platform/nativeDriver'

const ROW_HEIGHT = 84

type Props = { questions: TrialCourseEntry['faq_list']; isActive: boolean }

/** Frequent questions, one at a time, each for four seconds. */
export function QuestionTicker({ questions, isActive }: Props) {
  const [translateY] = useState(() => new Animated.Value(0))
  const shown = useRef(0)
  const count = questions.length

  useEffect(() => {
    shown.current = 0
    translateY.setValue(0)
  }, [questions, translateY])
  useEffect(() => {
    if (!isActive || count < 2) return
    const timer = setInterval(() => {
      const next = shown.current + 1
      shown.current = next % count
      Animated.timing(translateY, {
        toValue: -next * scaleSize(ROW_HEIGHT),
        duration: 400,
        easing: Easing.linear,
        useNativeDriver: nativeDriver,
        // The last row is a copy of the first, so the jump back can't be seen.
      }).start(() => next === count && translateY.setValue(0))
    }, 4000)
    return () => clearInterval(timer)
  }, [isActive, count, translateY])

  const rows = count > 1 ? [...questions, ...questions.slice(0, 1)] : questions
  return (
    <View style={s.box}>
      <Text style={s.title}>常见问题</Text>
      <View style={s.window}>
        <Animated.View style={{ transform: [{ translateY }] }}>
          {rows.map(({ q, a }, at) => (
            <View key={at} style={s.row}>
              <Line mark="问" color="#FF8A3D" text={q} />
              <Line mark="答" color={colors.primary} text={a} />
            </View>
          ))}
        </Animated.View>
      </View>
    </View>
  )
}

const Line = ({ mark, color, text }: { mark: string; color: string; text: string }) => (
  <View style={s.line}>
    <Text style={[s.mark, { backgroundColor: color }]}>{mark}</Text>
    <Text numberOfLines={1} style={s.text}>
      {text}
    </Text>
  </View>
)

const s = sheet({
  box: { marginHorizontal: 24, marginBottom: 24, padding: 16, borderRadius: 20, backgroundColor: '#FFF7EC' },
  title: { fontSize: 26, lineHeight: 36, fontWeight: 'bold', color: colors.text },
  window: { height: ROW_HEIGHT, overflow: 'hidden' },
  row: { height: ROW_HEIGHT, justifyContent: 'space-evenly' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  mark: {
    width: 32,
    borderRadius: 8,
    overflow: 'hidden',
    fontSize: 20,
    lineHeight: 32,
    textAlign: 'center',
    color: colors.white,
  },
  text: { flex: 1, fontSize: 24, lineHeight: 34, color: colors.textSecondary },
})
