import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { AchieveModal } from '@/components/achieve-modal'
import { sheet } from '@/core/sheet'

export function Praise() {
  const [shown, setShown] = useState('')
  return (
    <View style={s.row}>
      {['本单元', '本学期'].map((part) => (
        <Pressable key={part} role="button" style={s.button} onPress={() => setShown(part)}>
          <Text style={s.label}>{part}</Text>
        </Pressable>
      ))}
      <AchieveModal show={shown !== ''} isTerm={shown === '本学期'} onBcakdropPress={() => setShown('')} />
    </View>
  )
}

const s = sheet({
  row: { flexDirection: 'row', gap: 24, paddingHorizontal: 32 },
  button: { paddingVertical: 20, paddingHorizontal: 32, borderRadius: 40, backgroundColor: '#E5F5FF' },
  label: { fontSize: 28, color: '#00A2FF' },
})
