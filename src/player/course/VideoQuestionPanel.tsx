import Check from 'lucide-react-native/icons/check'
import MoveRight from 'lucide-react-native/icons/move-right'
import { useEffect, useState } from 'react'
import { Animated, Easing, Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { nativeDriver } from '@/platform/nativeDriver'
import { markOf } from './rules'
import type { OpenQuestion } from './useVideoQuestions'

type Props = {
  question: OpenQuestion
  onAnswer: (option: number) => void
  /** From the video's right and bottom edges, in design units. */
  margin: number
}

const widthFor = (options: number) => scaleSize(194 + 96 * options)

export function VideoQuestionPanel({ question: { options, chosen, rightOption }, onAnswer, margin }: Props) {
  const [width] = useState(() => new Animated.Value(widthFor(0)))
  useEffect(() => {
    const toValue = widthFor(options.length)
    Animated.timing(width, { toValue, duration: 300, easing: Easing.linear, useNativeDriver: false }).start()
  }, [width, options.length])

  return (
    <Animated.View style={[s.panel, { width, right: scaleSize(margin), bottom: scaleSize(margin) }]}>
      <View style={s.prompt}>
        <Text style={s.promptText}>请选择</Text>
        <LineIcon of={MoveRight} size={40} color={colors.primary} />
      </View>
      {options.map((label, index) => (
        <Option key={label} label={label} mark={markOf(index, chosen, rightOption)} onPress={() => onAnswer(index)} />
      ))}
    </Animated.View>
  )
}

type Mark = ReturnType<typeof markOf>

const Option = ({ label, mark, onPress }: { label: string; mark: Mark; onPress: () => void }) => (
  <Pressable role="button" aria-label={label} onPress={() => onPress()} style={s.target}>
    <View style={[s.option, mark && s[mark]]}>
      <Text style={s.label}>{label}</Text>
    </View>
    {mark && <Badge isRight={mark === 'right'} />}
  </Pressable>
)

function Badge({ isRight }: { isRight: boolean }) {
  const [scale] = useState(() => new Animated.Value(0))
  useEffect(() => {
    Animated.timing(scale, { toValue: 1, duration: 200, useNativeDriver: nativeDriver }).start()
  }, [scale])
  return (
    <Animated.View
      role="img"
      aria-label={isRight ? '正确' : '错误'}
      style={[s.badge, { backgroundColor: isRight ? GREEN : RED, transform: [{ scale }] }]}
    >
      {isRight ? (
        <LineIcon of={Check} size={20} strokeWidth={4} color={colors.white} />
      ) : (
        <Text style={s.alert}>!</Text>
      )}
    </Animated.View>
  )
}

const GREEN = '#89D81A'
const RED = '#EA3B54'

const s = sheet({
  panel: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    height: 104,
    borderRadius: 52,
    overflow: 'hidden',
    backgroundColor: colors.white,
    boxShadow: '0 2px 12px #00000047',
  },
  prompt: { flexDirection: 'row', alignItems: 'center', gap: 8, width: 180, paddingLeft: 34 },
  promptText: { fontSize: 28, fontWeight: 'bold', color: colors.text },
  target: { alignItems: 'center', justifyContent: 'center', width: 96, height: 104 },
  option: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 64,
    height: 64,
    borderWidth: 3,
    borderRadius: 32,
    borderColor: '#D9D9D9',
  },
  right: { borderColor: GREEN, backgroundColor: '#EBF9D8' },
  wrong: { borderColor: RED, backgroundColor: '#FFE5E8' },
  label: { fontSize: 32, fontWeight: 'bold', color: colors.text },
  badge: {
    position: 'absolute',
    top: 12,
    right: 8,
    alignItems: 'center',
    justifyContent: 'center',
    width: 28,
    height: 28,
    borderRadius: 14,
  },
  alert: { fontSize: 20, lineHeight: 26, fontWeight: 'bold', color: colors.white },
})
