import { Pressable, Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { MarkIcon, outcomes } from '../MarkIcon'
import { outcomeOf } from './rules'

/** A numbered ring for each question, under the legend of its marks. */
export const AnswerRings = ({ marks, onPress }: { marks: number[]; onPress: (index: number) => void }) => (
  <>
    <View style={s.legend}>
      {Object.values(outcomes).map((outcome) => (
        <View key={outcome.text} style={s.entry}>
          <MarkIcon outcome={outcome} />
          <Text style={s.entryText}>{outcome.text}</Text>
        </View>
      ))}
    </View>
    <View style={s.grid}>
      {marks.map(outcomeOf).map((outcome, index) => (
        <Pressable
          key={`question ${index + 1}`}
          role="button"
          aria-label={`第${index + 1}题，${outcome.text}`}
          onPress={() => onPress(index)}
          style={s.cell}
        >
          <View style={[s.ring, { borderColor: outcome.color }]}>
            <Text style={s.number}>{index + 1}</Text>
            <MarkIcon outcome={outcome} style={s.corner} />
          </View>
        </Pressable>
      ))}
    </View>
  </>
)

const s = sheet({
  legend: { flexDirection: 'row', gap: 32, marginTop: 8 },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  entryText: { fontSize: 24, color: colors.textSecondary },
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginTop: 16 },
  cell: { alignItems: 'center', width: hd('19.99%', '9.99%'), paddingVertical: 14 },
  ring: { alignItems: 'center', justifyContent: 'center', width: 80, height: 80, borderWidth: 4, borderRadius: 40 },
  number: { fontSize: 32, fontWeight: 'bold', color: colors.text },
  corner: { position: 'absolute', right: -14, bottom: -8 },
})
