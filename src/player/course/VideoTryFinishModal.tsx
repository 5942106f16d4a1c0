import crown from '@lobehub/fluent-emoji-3d/assets/1f451.webp'
import { Image } from 'expo-image'
import { useEffect } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { sensorsTrack } from '@/analytics/sensors'
import type { SuitInfo } from '@/core/navigation'
import { selectTvcNum, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { DEVICE_WIDTH } from '@/core/style/deviceMetrics'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { textOf } from '@/core/utils/safe'
import { gradient } from '@/platform/gradient'
import { TopBar } from '../controlParts'
import { TOPIC_COURSE } from './rules'

type Props = {
  isShow: boolean
  videoName: string
  /** Only a topic course can be unlocked here. */
  courseType?: string
  suitInfo?: SuitInfo
  backFn: () => void
  videoBtnHandle: (useCoins: boolean, sourcePage: string) => void
}

const SOURCE = '培优视频播放页'

/** Covers a trial lesson that has reached its limit. */
export function VideoTryFinishModal({ isShow, videoName, courseType, suitInfo, backFn, videoBtnHandle }: Props) {
  const balance = useAppSelector(selectTvcNum)
  useEffect(() => {
    if (!isShow) return
    track('进入试看结束页')
    sensorsTrack('py_MODALSHOW', { modal_name: '试看结束弹窗' })
  }, [isShow])
  if (!isShow) return null

  const price = textOf(suitInfo?.single_price)
  return (
    <View style={[StyleSheet.absoluteFill, s.layer]}>
      <TopBar name={videoName} onBack={backFn} />
      <Text style={s.title}>试看结束 快去解锁课程完成全部学习吧~</Text>
      {courseType === TOPIC_COURSE && (
        <View style={[s.buttons, { width: DEVICE_WIDTH - scaleSize(100) }]}>
          <Pressable
            role="button"
            onPress={() => videoBtnHandle(false, SOURCE)}
            style={({ pressed }) => [s.button, s.price, pressed && s.pressed]}
          >
            <Text style={s.priceText}>解锁本专题{price && `￥${price}`}</Text>
          </Pressable>
          <Pressable
            role="button"
            onPress={() => videoBtnHandle(true, SOURCE)}
            style={({ pressed }) => [s.button, s.coins, ORANGE, pressed && s.pressed]}
          >
            <Text style={s.coinText}>消耗{textOf(suitInfo?.coinNum)}Tavrin币解锁</Text>
            <Text style={s.balance}>我的Tavrin币：{balance}</Text>
            <View aria-hidden style={s.badge}>
              <Image source={crown} style={s.crown} />
              <Text style={s.vip}>VIP</Text>
            </View>
          </Pressable>
        </View>
      )}
    </View>
  )
}

const ORANGE = gradient('211deg, #FFB769, #FF6E0D')

const s = sheet({
  layer: { alignItems: 'center', justifyContent: 'center', gap: 24, backgroundColor: '#000000E6' },
  title: { fontSize: hd(24, 32), fontWeight: '600', color: colors.white },
  buttons: { flexDirection: 'row', gap: 10, maxWidth: 900 },
  button: { alignItems: 'center', justifyContent: 'center', height: 80, borderRadius: 40 },
  pressed: { opacity: 0.7 },
  price: { flex: 4, borderWidth: 4, borderColor: '#FF7315' },
  priceText: { fontSize: 24, fontWeight: 'bold', color: '#FF7315' },
  coins: { flex: 6 },
  coinText: { fontSize: 28, lineHeight: 36, fontWeight: 'bold', color: colors.white },
  balance: { fontSize: 20, lineHeight: 26, color: colors.white },
  badge: { position: 'absolute', top: -64, right: -32, alignItems: 'center', width: 110, height: 88 },
  crown: { width: 60, height: 60 },
  vip: {
    marginTop: -12,
    paddingHorizontal: 14,
    borderRadius: 14,
    overflow: 'hidden',
    fontSize: 20,
    lineHeight: 28,
    fontWeight: 'bold',
    color: '#6F4015',
    backgroundColor: colors.honeyPale,
  },
})
