import book from '@lobehub/fluent-emoji-3d/assets/1f4d6.webp'
import { Image } from 'expo-image'
import { type LayoutChangeEvent, Text, View } from 'react-native'
import type { SyncUnit } from '@/core/api'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { PartCardBody, studyLabel } from '../PartCardBody'
import { trackClick } from '../trackClick'
import { type PlacedPart, partParams } from '../tree'
import { trackListPress } from '../useUnitList'

type Props = {
  unit: SyncUnit
  placed: PlacedPart
  isLastStudied: boolean
  onLayout: (event: LayoutChangeEvent) => void
}

/** A part on the timeline. */
export function PartBlock({ unit, placed, isLastStudied, onLayout }: Props) {
  const { part, label } = placed

  const open = () => {
    const params = partParams(unit, placed)
    trackClick(`同步列表页_${label}`, '同步详情页', part.id)
    trackListPress(studyLabel(isLastStudied), {
      同步学单元: unit.number,
      章: params.chapter,
      节: params.part,
      小节编号: part.id,
    })
    navigate('syncLearnInfo', params)
  }

  return (
    <View onLayout={onLayout} style={s.block}>
      <View style={[s.dot, isLastStudied && s.lastDot]} />
      <View style={s.card}>
        <View style={s.titleRow}>
          <Image source={book} style={s.book} />
          <Text style={s.title}>{label}</Text>
        </View>
        <PartCardBody
          name={label}
          counts={[
            { kind: 'videos', label: '知识点视频：', count: part.video_num },
            { kind: 'points', label: '考点数量：', count: part.test_point_num },
            { kind: 'questions', label: '题目数量：', count: part.timu_num },
          ]}
          isLastStudied={isLastStudied}
          onPress={open}
        />
      </View>
    </View>
  )
}

const s = sheet({
  block: { marginLeft: 10, paddingLeft: 30, paddingBottom: 24, borderLeftWidth: 4, borderColor: colors.skyLight },
  dot: {
    position: 'absolute',
    top: 36,
    left: -15,
    width: 26,
    height: 26,
    borderWidth: 5,
    borderColor: colors.white,
    borderRadius: 13,
    backgroundColor: colors.primary,
  },
  lastDot: { backgroundColor: colors.attention },
  card: { gap: 16, padding: 24, borderRadius: 32, backgroundColor: colors.card },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  book: { width: 48, height: 48 },
  title: { flex: 1, fontSize: 32, fontWeight: 'bold', color: colors.text },
})
