import crown from '@lobehub/fluent-emoji-3d/assets/1f451.webp'
import { useIsFocused } from '@react-navigation/native'
import { Image } from 'expo-image'
import { ActivityIndicator, Pressable, Text, View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { useCountdown } from '@/components/hooks/useCountdown'
import type { SuitInfo } from '@/core/navigation'
import { selectTvcNum, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { formatCountTime, twoDigits } from '@/core/utils/format'
import { gradient } from '@/platform/gradient'
import { courseColors } from '../courseColors'

type Props = {
  suitInfo: SuitInfo
  /** The end of the current lesson's free time, in ms. */
  freeUntil?: number
  isPaying: boolean
  unlock: (useCoins: boolean) => void
}

/** The two ways to unlock the course, over the bottom of its page. */
export function UnlockBar({ suitInfo: { single_price, coinNum }, freeUntil, isPaying, unlock }: Props) {
  const { bottom } = useScreenInsets()
  const balance = useAppSelector(selectTvcNum)
  return (
    <View style={s.layer}>
      <View style={[s.line, gradient('90deg, #E5F5FF, #B5E0FF, #E5F5FF')]} />
      {freeUntil !== undefined && <FreeTime deadline={freeUntil} />}
      <View style={[s.ground, { paddingBottom: bottom }]}>
        <View style={s.bar}>
          <Pressable
            role="button"
            onPress={() => unlock(false)}
            style={({ pressed }) => [s.button, s.price, pressed && s.pressed]}
          >
            <Text style={s.priceText}>解锁本专题{single_price === undefined ? '' : `￥${single_price}`}</Text>
          </Pressable>
          <Pressable
            role="button"
            aria-busy={isPaying}
            onPress={() => unlock(true)}
            style={({ pressed }) => [s.button, s.coins, ORANGE, (pressed || isPaying) && s.pressed]}
          >
            {isPaying && <ActivityIndicator color={colors.white} style={s.busy} />}
            <Text style={s.coinText}>消耗{coinNum}Tavrin币解锁</Text>
            <Text style={s.balance}>我的Tavrin币：{balance}</Text>
            <Image source={crown} style={s.crown} />
          </Pressable>
        </View>
      </View>
    </View>
  )
}

function FreeTime({ deadline }: { deadline: number }) {
  const [, ...parts] = formatCountTime(useCountdown(deadline, { isPaused: !useIsFocused(), roundsDown: true }))
  return (
    <View style={s.free}>
      <Text style={s.freeText}>本知识点限时解锁中 学到就是赚到！</Text>
      <Text style={[s.freeText, s.countdown]}>倒计时：{parts.map(twoDigits).join(':')}</Text>
    </View>
  )
}

const ORANGE = gradient('211deg, #FF9A3C, #F2600C')

const s = sheet({
  layer: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  line: { height: 2 },
  free: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 72,
    paddingHorizontal: hd(40, 120),
    backgroundColor: 'rgba(38, 35, 68, 0.85)',
  },
  freeText: { fontSize: 24, color: colors.white },
  countdown: { fontWeight: 'bold', fontVariant: ['tabular-nums'], color: colors.reward },
  ground: { backgroundColor: colors.white },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 24, height: 146, paddingHorizontal: hd(43, 120) },
  button: { alignItems: 'center', justifyContent: 'center', height: 96, borderRadius: 48 },
  pressed: { opacity: 0.7 },
  price: { flex: 4, borderWidth: 3, borderColor: courseColors.violet },
  priceText: { fontSize: hd(26, 32), fontWeight: 'bold', color: courseColors.deepViolet },
  coins: { flex: 6 },
  coinText: { fontSize: 30, lineHeight: 40, fontWeight: 'bold', color: colors.white },
  balance: { fontSize: 24, lineHeight: 30, color: colors.white },
  busy: { position: 'absolute', left: 20 },
  crown: { position: 'absolute', top: -38, right: -12, width: 56, height: 56, transform: [{ rotate: '20deg' }] },
})
