import ChevronDown from 'lucide-react-native/icons/chevron-down'
import ChevronRight from 'lucide-react-native/icons/chevron-right'
import ChevronUp from 'lucide-react-native/icons/chevron-up'
import CirclePlay from 'lucide-react-native/icons/circle-play'
import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { MarkIcon, outcomes } from '../MarkIcon'

const COLLAPSED_ROWS = 5

type Props = { marks: number[]; videos: number[]; onPress: (index: number) => void }

/** One row for each question; beyond five they fold away. */
export function ReviewList({ marks, videos, onPress }: Props) {
  const [isExpanded, setIsExpanded] = useState(false)
  const Arrow = isExpanded ? ChevronUp : ChevronDown
  return (
    <View style={s.list}>
      {(isExpanded ? marks : marks.slice(0, COLLAPSED_ROWS)).map((mark, index) => (
        <Pressable
          key={`question ${index + 1}`}
          role="button"
          aria-label={`第${index + 1}题，${mark === 1 ? '答错了' : '已完成'}`}
          onPress={() => onPress(index)}
          style={[s.row, index > 0 && s.separated]}
        >
          <Text style={s.number}>第{index + 1}题</Text>
          <MarkIcon outcome={mark === 1 ? outcomes.wrong : outcomes.right} />
          <View style={s.space} />
          {videos[index] === 1 && (
            <View style={s.video}>
              <LineIcon of={CirclePlay} size={28} color="#C25E00" />
              <Text style={s.videoText}>解析视频</Text>
            </View>
          )}
          <Text style={s.more}>详情</Text>
          <LineIcon of={ChevronRight} size={32} color={colors.textSecondary} />
        </Pressable>
      ))}
      {marks.length > COLLAPSED_ROWS && (
        <Pressable
          role="button"
          aria-expanded={isExpanded}
          onPress={() => setIsExpanded(!isExpanded)}
          style={[s.row, s.separated, s.toggle]}
        >
          <Text style={s.more}>{isExpanded ? '收起' : '展开'}</Text>
          <LineIcon of={Arrow} size={32} color={colors.textSecondary} />
        </Pressable>
      )}
    </View>
  )
}

const s = sheet({
  list: { marginTop: 16, paddingHorizontal: 24, borderWidth: 2, borderRadius: 24, borderColor: colors.mist },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 104 },
  separated: { borderTopWidth: 2, borderColor: colors.greyPale },
  toggle: { justifyContent: 'center', height: 80 },
  number: { fontSize: 30, fontWeight: 'bold', color: colors.text },
  space: { flex: 1 },
  video: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    padding: 8,
    borderRadius: 12,
    backgroundColor: colors.peachPale,
  },
  videoText: { fontSize: 24, color: '#C25E00' },
  more: { fontSize: 26, color: colors.textSecondary },
})
