/*
 * Draws a ring chart and swaps its data at the press of a button, which shows how the chart
 * component takes a new `option` while mounted. Both options are built from plain counts, with the
 * sum as the title in the ring.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { Echarts } from '@/components/ui/Echarts'
import { DEVICE_WIDTH } from '@/core/style/deviceMetrics'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { Buttons } from './Buttons'

/**
 * Given out by position, so a sixth count would get no colour from here.
 */
const colors = ['#4B90F9', '#F88369', '#15E399', '#EF4AF2', '#FAC662']

/** A ring chart like the one in the mistake notebooks. */
const ringOf = (counts: Record<string, number>) => ({
  tooltip: { trigger: 'item', formatter: '{a} {b} : {c} ({d}%)', confine: true },
  title: {
    text: String(Object.values(counts).reduce((sum, count) => sum + count, 0)),
    subtext: '错题总数',
    top: '42%',
    x: '50%',
    textAlign: 'center',
    textVerticalAlign: 'center',
    textStyle: { fontSize: 14, color: '#333333' },
    subtextStyle: { fontSize: 14, fontWeight: 'bold', color: '#333333' },
  },
  series: [
    {
      name: '错题集',
      type: 'pie',
      center: ['51%', '50%'],
      radius: ['44%', '66%'],
      data: Object.entries(counts).map(([name, value], index) => ({
        name,
        value,
        itemStyle: { color: colors[index] },
      })),
    },
  ],
})

/**
 * The totals are 26 and 11. One name contains markup, to show how the chart displays such text.
 * Built outside the component, each option stays the same object across renders; `as const` makes
 * a tuple, so neither index is typed as possibly undefined.
 */
const rings = [ringOf({ 计算: 12, 应用题: 7, 图形: 4, '<b>单位</b>': 3 }), ringOf({ 计算: 2, 应用题: 9 })] as const

export function Chart() {
  const [isSecond, setIsSecond] = useState(false)
  return (
    <View>
      <View style={s.box}>
        <Echarts option={rings[isSecond ? 1 : 0]} width={DEVICE_WIDTH} height={scaleSize(424)} />
      </View>
      <Buttons names={['换一组数据']} onPress={() => setIsSecond(!isSecond)} />
    </View>
  )
}

const s = sheet({
  box: { height: 424, backgroundColor: '#F1F8FF' },
})
