import { useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { ScrollTitleBarNew } from '@/components/ui/paging/ScrollTitleBarNew'
import { SwipeTabPager, type TitleBarProps } from '@/components/ui/paging/SwipeTabPager'
import { colors } from '@/core/style/colors'
import { hd, LEFT_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'

const units = [
  { name: '时、分、秒', points: ['认识秒', '时间的计算', '过了多少时间', '读钟面', '一分钟能做什么', '作息表'] },
  { name: '万以内的加法', points: ['两位数加两位数', '几百几十的加法', '估算'] },
  { name: '测量', points: ['毫米的认识', '分米的认识', '千米的认识', '吨的认识'] },
  { name: '倍的认识', points: ['几倍是多少', '一个数是另一个数的几倍'] },
  { name: '多位数乘一位数', points: ['口算乘法', '不进位笔算', '连续进位笔算', '中间有0的乘法'] },
  { name: '长方形和正方形', points: ['四边形', '周长', '拼一拼，比周长'] },
  { name: '分数的初步认识', points: ['几分之一', '几分之几', '同分母加减法'] },
  { name: '数学广角', points: ['集合图', '排队问题'] },
]
const names = units.map(({ name }) => name)
const numbers = ['第一单元', '第二单元', '第三单元', '第四单元', '第五单元', '第六单元', '第七单元', '第八单元']
const tests = ['单元测验', '期中测验', '期末测验']

const UnitBar = (props: TitleBarProps) => (
  <ScrollTitleBarNew
    {...props}
    {...themeList.lightTheme.styleTabBar}
    unitNameList={numbers}
    barHeight={scaleSize(hd(105, 116))}
  />
)

const TestBar = (props: TitleBarProps) => (
  <ScrollTitleBarNew {...props} unitNameList={tests} barHeight={scaleSize(hd(70, 80))} notShowLine />
)

export function SwipePager() {
  const [unit, setUnit] = useState(1)
  const [test, setTest] = useState(0)

  return (
    <View style={s.section}>
      <View role="group" aria-label="单元">
        <SwipeTabPager
          titleList={names}
          activeIndex={unit}
          onActiveChange={setUnit}
          Titlebar={UnitBar}
          titleWidth={scaleSize(180)}
          verticlePadding={LEFT_SPACE}
          barColor="transparent"
          swipeThreshold={4}
        >
          {units.map(({ name, points }) => (
            <ScrollView key={name} style={s.list} contentContainerStyle={s.points}>
              {points.map((point, index) => (
                <View key={point} style={s.point}>
                  <Text style={s.number}>{index + 1}</Text>
                  <Text style={s.name}>{point}</Text>
                </View>
              ))}
            </ScrollView>
          ))}
        </SwipeTabPager>
      </View>

      <View role="group" aria-label="测验">
        <SwipeTabPager
          titleList={['', '', '']}
          activeIndex={test}
          onActiveChange={setTest}
          Titlebar={TestBar}
          titleWidth={scaleSize(hd(250, 496))}
          verticlePadding={0}
          activeColor={colors.text}
          inactiveColor="#a6a5ad"
          enableSwipe={false}
        >
          {tests.map((name) => (
            <View key={name} style={s.points}>
              <View style={s.point}>
                <Text style={s.name}>{name}：20道题，40分钟</Text>
              </View>
            </View>
          ))}
        </SwipeTabPager>
      </View>
    </View>
  )
}

const s = sheet({
  section: { gap: 32 },
  list: { height: 440 },
  points: { gap: 20, paddingVertical: 12, paddingHorizontal: hd(32, 120) },
  point: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 24,
    height: 112,
    paddingHorizontal: 28,
    borderRadius: 24,
    backgroundColor: colors.bluePale,
  },
  number: {
    width: 56,
    height: 56,
    lineHeight: 56,
    borderRadius: 28,
    overflow: 'hidden',
    fontSize: 28,
    fontWeight: '700',
    textAlign: 'center',
    color: colors.white,
    backgroundColor: colors.primary,
  },
  name: { fontSize: 30, color: colors.text },
})
