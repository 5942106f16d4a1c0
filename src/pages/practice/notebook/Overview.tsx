import trophy from '@lobehub/fluent-emoji-3d/assets/1f3c6.webp'
import pin from '@lobehub/fluent-emoji-3d/assets/1f4cc.webp'
import { Image } from 'expo-image'
import { Pressable, Text, View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { Echarts } from '@/components/ui/Echarts'
import type { WrongStatistics } from '@/core/api'
import type { RequestState } from '@/core/api/useRequest'
import { colors } from '@/core/style/colors'
import { DEVICE_WIDTH } from '@/core/style/deviceMetrics'
import { hd, LEFT_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { exactNumberOf } from '@/core/utils/safe'
import { chartOption, type Status } from './rules'
import { useNotebookTheme } from './useNotebookTheme'

/** In layout units: how far the sheet rises. */
export const OVERVIEW_HEIGHT = scaleSize(hd(701, 680))

type Props = { statistics: RequestState<WrongStatistics>; isHidden: boolean; onChoose: (status: Status) => void }

/** The ring chart and the two counts, above the list. */
export function Overview({ statistics, isHidden, onChoose }: Props) {
  const { valueWrongBg3: backgroundColor, valueWrongTxt } = useNotebookTheme()
  const { data, hasFailed, reload } = statistics
  const option = chartOption(data, valueWrongTxt)
  return (
    <View aria-hidden={isHidden} style={[s.overview, { height: OVERVIEW_HEIGHT }]}>
      <View style={[s.chart, { backgroundColor }]}>
        {data && !isHidden && <Echarts option={option} width={DEVICE_WIDTH - 2 * LEFT_SPACE} height={scaleSize(424)} />}
        {!data && hasFailed && (
          <View style={s.failure}>
            <Text style={s.failureText}>网络开小差了</Text>
            <PillButton text="刷新" kind="pale" fontSize={28} onPress={() => reload()} style={s.retry} />
          </View>
        )}
      </View>
      <View style={s.cards}>
        <WrongCountCard
          title="已攻克"
          count={exactNumberOf(data?.resolved)}
          icon={trophy}
          color="#0A8F74"
          onPress={() => onChoose('conquered')}
        />
        <WrongCountCard
          title="遗留错题"
          count={exactNumberOf(data?.unresolved)}
          icon={pin}
          color="#B86A00"
          onPress={() => onChoose('leftOver')}
        />
      </View>
    </View>
  )
}

/** `count` is undefined as long as the server hasn't told it. */
type CardProps = { title: string; count?: number; icon: number; color: string; onPress: () => void }

function WrongCountCard({ title, count, icon, color, onPress }: CardProps) {
  const { valueWrongBg3: backgroundColor, valueWrongTxt } = useNotebookTheme()
  return (
    <Pressable
      role="button"
      aria-label={count === undefined ? title : `${title}${count}道`}
      onPress={onPress}
      style={[s.card, { backgroundColor }]}
    >
      <View style={s.cardHead}>
        <Image source={icon} style={s.icon} />
        <Text style={[s.title, { color }]}>{title}</Text>
      </View>
      {count !== undefined && (
        <Text style={[s.unit, { color: valueWrongTxt.txt3 }]}>
          <Text style={s.count}>{count}</Text> 道
        </Text>
      )}
    </Pressable>
  )
}

const s = sheet({
  overview: { justifyContent: 'space-evenly' },
  chart: { height: 424, borderRadius: 32, overflow: 'hidden' },
  failure: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24 },
  failureText: { fontSize: 28, color: colors.textSecondary },
  retry: { width: 200, height: 72 },
  cards: { flexDirection: 'row', gap: 32 },
  card: {
    flex: 1,
    justifyContent: 'space-between',
    height: hd(188, 166),
    paddingVertical: hd(22, 14),
    paddingHorizontal: 28,
    borderRadius: 32,
  },
  cardHead: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 56, height: 56 },
  title: { fontSize: 32, fontWeight: 'bold' },
  unit: { alignSelf: 'flex-end', fontSize: 26 },
  count: { fontSize: 60, lineHeight: 72, fontWeight: 'bold' },
})
