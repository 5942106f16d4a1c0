import { useEffect, useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { useVirtualBarHeight } from '@/components/hooks/systemBars'
import { type Choice, PickerView } from '@/components/ui/controls/PickerView'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { ModalFrame } from './ModalFrame'

type Value = string | number

type Props = {
  show: boolean
  data: Choice<Value>[]
  /** An empty string means no selection. */
  value?: Value
  onConfirm: (value: Value) => void
  onCancel: () => void
  onAllPress?: () => void
  onBackdropPress: () => void
}

const startOf = (value?: Value) => (value === '' ? '' : value || 0)

/** A bottom sheet with one picker wheel. The caller must close it in every callback. */
export function BottomPickerSheet({ show, data, value, onConfirm, onCancel, onAllPress, onBackdropPress }: Props) {
  const softBar = useVirtualBarHeight() ?? 0
  const [chosen, setChosen] = useState(() => startOf(value))
  useEffect(() => setChosen(startOf(value)), [value, show])

  return (
    <ModalFrame
      isVisible={show}
      animateIn="fideTop"
      animateOut="fideBottom"
      onBackdropPress={onBackdropPress}
      style={{ justifyContent: 'flex-end' }}
    >
      <View style={[s.panel, { paddingBottom: softBar }]}>
        <View style={s.buttons}>
          <Button text="取消" onPress={onCancel} />
          {onAllPress && <Button text="所有时间" onPress={onAllPress} />}
          <Button text="确认" onPress={() => onConfirm(chosen)} isLast />
        </View>
        <View style={s.wheel}>
          {data.length > 0 ? (
            <PickerView data={data} value={[chosen]} onChange={([next = '']) => setChosen(next)} itemStyle={s.item} />
          ) : (
            <Text style={s.none}>暂无可选时间</Text>
          )}
        </View>
      </View>
    </ModalFrame>
  )
}

const Button = ({ text, onPress, isLast = false }: { text: string; onPress: () => void; isLast?: boolean }) => (
  <Pressable role="button" onPress={() => onPress()}>
    <Text style={[s.button, isLast ? s.last : s.first]}>{text}</Text>
  </Pressable>
)

const s = sheet({
  panel: { width: '100%', minHeight: 540, backgroundColor: colors.white },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
  button: { margin: 18, fontSize: 34, fontWeight: 'bold', color: '#4B90F9' },
  first: { marginLeft: 30 },
  last: { marginRight: 30 },
  wheel: { height: 440, justifyContent: 'center', overflow: 'hidden' },
  item: { paddingVertical: 15, lineHeight: 48 },
  none: { fontSize: 30, textAlign: 'center', color: colors.textSecondary },
})
