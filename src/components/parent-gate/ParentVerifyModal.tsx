import { useEffect, useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { onEvent } from '@/analytics/events'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { afterTap, drawNumbers, NEW_ATTEMPT } from './rules'

type Props = {
  show: boolean
  isLandscape?: boolean
  onSuccess: () => void
  onClose: () => void
  onBcakdropPress: () => void
}

/** Asks for three numbers in rising order. Screens use it through `useParentGate`. */
export function ParentVerifyModal({ show, isLandscape, onSuccess, onClose, onBcakdropPress }: Props) {
  return (
    <DialogCard
      isVisible={show}
      isLandscape={isLandscape}
      title="家长验证"
      titleStyle={s.title}
      onClose={onClose}
      onBackdropPress={onBcakdropPress}
      style={s.card}
    >
      <NumberCheck onSuccess={onSuccess} />
    </DialogCard>
  )
}

/** Mounted anew at each showing, with new numbers and a fresh attempt. */
function NumberCheck({ onSuccess }: Pick<Props, 'onSuccess'>) {
  const [numbers] = useState(() => drawNumbers())
  const [attempt, setAttempt] = useState(NEW_ATTEMPT)
  useEffect(() => {
    onEvent('8401', '家长验证')
  }, [])

  const tap = (number: number) => {
    const next = afterTap(attempt, number)
    setAttempt(next)
    if (next.isPassed) onSuccess()
  }

  return (
    <>
      <Text style={s.hint}>请从小到大点击数字</Text>
      <Text style={s.hint}>{`"${attempt.message}"`}</Text>
      <View style={s.panel}>
        {numbers.map((number) => (
          <Pressable
            key={number}
            role="button"
            onPress={() => tap(number)}
            style={({ pressed }) => [s.tile, pressed && s.pressed]}
          >
            <Text style={s.number}>{number}</Text>
          </Pressable>
        ))}
      </View>
    </>
  )
}

const s = sheet({
  card: { width: 576, height: 576, borderRadius: 52 },
  title: { fontSize: 48 },
  hint: { marginTop: 36, marginBottom: 10, fontSize: 28, color: colors.textHint },
  panel: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    width: 472,
    height: 212,
    borderRadius: 60,
    backgroundColor: '#EAF0F3',
  },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 120,
    height: 120,
    borderRadius: 40,
    backgroundColor: '#3A7FEF',
  },
  pressed: { opacity: 0.7 },
  number: { fontSize: 48, fontWeight: 'bold', color: colors.white },
})
