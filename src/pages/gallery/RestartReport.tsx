import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { RestartReportModal, useRestartOrReport } from '@/components/RestartReportModal'
import { sheet } from '@/core/sheet'

const points = [
  { name: '凑十法', firstBtnText: '' },
  { name: '巧添小括号', firstBtnText: '再次挑战' },
]

export function RestartReport() {
  const [chosen, setChosen] = useState('')
  const { ask, item, choice } = useRestartOrReport<(typeof points)[number]>({
    restart: ({ name }) => setChosen(`又做了“${name}”`),
    report: ({ name }) => setChosen(`看了“${name}”的报告`),
  })
  return (
    <View style={s.points}>
      {points.map((point) => (
        <Pressable key={point.name} role="button" onPress={() => ask(point)} style={s.point}>
          <Text style={s.name}>{point.name}</Text>
        </Pressable>
      ))}
      <Text style={s.name}>{chosen}</Text>
      <RestartReportModal {...choice} firstBtnText={item?.firstBtnText} />
    </View>
  )
}

const s = sheet({
  points: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 24, paddingHorizontal: 32 },
  point: { padding: 24, borderRadius: 24, backgroundColor: '#F1F8FF' },
  name: { fontSize: 28, color: '#333' },
})
