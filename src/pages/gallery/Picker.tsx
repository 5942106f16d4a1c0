import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { BottomPickerSheet } from '@/components/BottomPickerSheet'
import { sheet } from '@/core/sheet'

const months = Array.from({ length: 9 }, (_, month) => ({
  label: `2021年0${month + 1}月`,
  value: `2021-0${month + 1}`,
}))

export function Picker() {
  const [isOpen, setIsOpen] = useState(false)
  const [month, setMonth] = useState('')
  const close = () => setIsOpen(false)
  const choose = (next: string | number) => {
    setMonth(String(next || months[0]?.value))
    close()
  }
  return (
    <View style={s.row}>
      <Pressable role="button" style={s.button} onPress={() => setIsOpen(true)}>
        <Text style={s.label}>{month || '日期选择'}</Text>
      </Pressable>
      <BottomPickerSheet
        show={isOpen}
        data={months}
        value={month}
        onConfirm={choose}
        onCancel={close}
        onBackdropPress={close}
        onAllPress={() => {
          setMonth('')
          close()
        }}
      />
    </View>
  )
}

const s = sheet({
  row: { flexDirection: 'row', paddingHorizontal: 32 },
  button: { paddingVertical: 20, paddingHorizontal: 32, borderRadius: 40, backgroundColor: '#E5F5FF' },
  label: { fontSize: 28, color: '#00A2FF' },
})
