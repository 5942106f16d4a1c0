import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { Animated, Easing, Pressable, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { ORANGE } from '@/components/rewards/looks'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import { LoadRow } from '@/components/ui/layout/LoadState'
import { type GoodsRecord, starMallApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { navigate, type TabKey } from '@/core/navigation'
import { loadGoods } from '@/core/rewards/goods'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { clipped } from '@/platform/clipped'
import { gradient } from '@/platform/gradient'
import { nativeDriver } from '@/platform/nativeDriver'
import { ExchangeTicker } from './ExchangeTicker'
import { SEGMENT_LENGTH, segmentsOf } from './rules'
import { SectionTitle } from './SectionTitle'

const CELL_WIDTH = 174
const SEGMENT_WIDTH = SEGMENT_LENGTH * scaleSize(CELL_WIDTH)

function openMall(label: string, properties?: Record<string, string>) {
  track(`点击_星光中心页_${label}`, properties)
  navigate('exchangeBox', {})
}

/** A shop window whose goods drift by while the star tab is in front. It leads to the exchange centre. */
export function StarShopTab({ activePageKey }: { activePageKey?: TabKey }) {
  const isMoving = useIsFocused() && activePageKey === 'StarCenter'
  const { data: goods, hasFailed, reload } = useRequest([starMallApi.getMallList], loadGoods)
  const [step, setStep] = useState(0)
  const [[offsetA, offsetB]] = useState(() => [new Animated.Value(0), new Animated.Value(0)] as const)

  // No clean-up: a running move ends by itself, unless the next one replaces it.
  useEffect(() => {
    if (!isMoving) return
    const move = (offset: Animated.Value, from: number) => {
      offset.setValue(from)
      const timing = { toValue: from - SEGMENT_WIDTH, duration: 20_000, easing: Easing.linear }
      return Animated.timing(offset, { ...timing, isInteraction: false, useNativeDriver: nativeDriver })
    }
    const swap = (step % 2) * SEGMENT_WIDTH
    Animated.parallel([move(offsetA, swap), move(offsetB, -swap)]).start(
      ({ finished }) => finished && setStep(step + 1),
    )
  }, [isMoving, goods, step, offsetA, offsetB])
  useEffect(() => () => offsetA.stopAnimation(), [offsetA])

  const [segmentA, segmentB] = segmentsOf(goods ?? [], step)
  return (
    <View style={s.card}>
      <View style={s.header}>
        <SectionTitle text="星光商城">
          <Pressable role="button" hitSlop={scaleSize(32)} onPress={() => openMall('进入商城')} style={s.more}>
            <Text style={s.moreText}>{'更多 >'}</Text>
          </Pressable>
        </SectionTitle>
      </View>
      <View style={s.window}>
        {!goods && hasFailed && <LoadRow isLoading={false} onRetry={reload} />}
        <Segment goods={segmentA} left={0} offset={offsetA} />
        <Segment goods={segmentB} left={SEGMENT_WIDTH} offset={offsetB} />
      </View>
      <ExchangeTicker isMoving={isMoving} />
    </View>
  )
}

const Segment = ({ goods, left, offset }: { goods: GoodsRecord[]; left: number; offset: Animated.Value }) => (
  <Animated.View style={[s.segment, { left, transform: [{ translateX: offset }] }]}>
    {goods.map(({ title, goodsImgNew }, index) => (
      <Pressable key={index} role="button" onPress={() => openMall('橱窗商品', { 奖品名称: title })} style={s.cell}>
        <View style={[s.base, gradient('#FFF3C9, #FFD56B')]} />
        <PrizePicture url={goodsImgNew} size={128} />
        <Text numberOfLines={1} style={s.title}>
          {title}
        </Text>
      </Pressable>
    ))}
  </Animated.View>
)

const s = sheet({
  card: { paddingVertical: 28, borderRadius: 36, backgroundColor: colors.card },
  header: { paddingHorizontal: 28 },
  more: { marginLeft: 'auto' },
  moreText: { fontSize: 26, fontWeight: 'bold', color: ORANGE },
  window: { justifyContent: 'center', overflow: clipped, height: 238 },
  segment: { position: 'absolute', top: 16, flexDirection: 'row' },
  cell: { alignItems: 'center', gap: 32, width: CELL_WIDTH },
  base: { position: 'absolute', top: 104, width: 148, height: 44, borderRadius: '50%' },
  title: { fontSize: 24, color: colors.text },
})
