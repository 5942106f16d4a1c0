import { useEffect, useState } from 'react'
import { Animated, Easing, Text, View } from 'react-native'
import { starMallApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { listOf, textOf } from '@/core/utils/safe'
import { gradient } from '@/platform/gradient'
import { nativeDriver } from '@/platform/nativeDriver'

const ROW_HEIGHT = 60

const loadNews = async () => listOf((await starMallApi.getGoodChangeInfo()).good_convert_list)

/** Other users' recent exchanges, one line at a time. */
export function ExchangeTicker({ isMoving }: { isMoving: boolean }) {
  const news = useRequest([starMallApi.getGoodChangeInfo], loadNews).data
  const [index, setIndex] = useState(0)
  const [shift] = useState(() => new Animated.Value(0))

  useEffect(() => {
    if (!isMoving) return
    let wait: ReturnType<typeof setTimeout> | undefined
    shift.setValue(0)
    const slide = Animated.timing(shift, {
      toValue: -scaleSize(ROW_HEIGHT),
      delay: 500,
      duration: 500,
      easing: Easing.linear,
      useNativeDriver: nativeDriver,
    })
    slide.start(({ finished }) => {
      if (finished && news?.length) wait = setTimeout(() => setIndex((index + 1) % news.length), 2500)
    })
    return () => {
      slide.stop()
      clearTimeout(wait)
    }
  }, [isMoving, news, index, shift])

  if (!news?.length) return <View style={s.ticker} />
  return (
    <View style={[s.ticker, gradient('90deg, #5640B8, #7A55D6')]}>
      <Animated.View style={{ transform: [{ translateY: shift }] }}>
        {[0, 1].map((row) => {
          const entry = news[index + row] ?? news[0]
          return (
            <Text key={row} numberOfLines={1} style={s.row}>
              恭喜用户<Text style={s.yellow}>{textOf(entry?.user_name)}</Text>成功兑换
              <Text style={s.yellow}>{textOf(entry?.good)}</Text>
            </Text>
          )
        })}
      </Animated.View>
    </View>
  )
}

const s = sheet({
  ticker: { overflow: 'hidden', height: ROW_HEIGHT, marginHorizontal: 28, borderRadius: 30 },
  row: { height: ROW_HEIGHT, fontSize: 24, lineHeight: ROW_HEIGHT, color: colors.white, textAlign: 'center' },
  yellow: { fontWeight: 'bold', color: '#F9DF5B' },
})
