import { useIsFocused } from '@react-navigation/native'
import { Fragment } from 'react'
import { Pressable, Text, View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { useCountdown } from '@/components/hooks/useCountdown'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { formatCountTime, twoDigits } from '@/core/utils/format'
import { gradient } from '@/platform/gradient'
import { payColors } from '../payColors'

const UNITS = ['天', '时', '分', '秒']

type Props = { endsAt: number; yuan: number; isBought: boolean; onBuy: () => void }

export function BuyBar({ endsAt, yuan, isBought, onBuy }: Props) {
  const { bottom } = useScreenInsets()
  return (
    <View style={[s.bar, { paddingBottom: bottom }]}>
      <Countdown endsAt={endsAt} />
      <View style={s.row}>
        <Text style={s.price}>
          <Text style={s.currency}>¥</Text>
          {yuan}
        </Text>
        <Text style={s.listPrice}>¥40</Text>
        <Pressable
          role="button"
          disabled={isBought}
          onPress={onBuy}
          style={({ pressed }) => [
            s.button,
            isBought ? s.bought : gradient('90deg, #FF6F9C, #F0302F'),
            pressed && s.pressed,
          ]}
        >
          <Text style={[s.buttonText, isBought && s.red]}>{isBought ? 'VIP已开通' : '立即开通'}</Text>
        </Pressable>
      </View>
    </View>
  )
}

function Countdown({ endsAt }: { endsAt: number }) {
  const parts = formatCountTime(useCountdown(endsAt, { isPaused: !useIsFocused(), roundsDown: true }))
  return (
    <Text style={s.countdown}>
      倒计时：
      {UNITS.map((unit, index) => (
        <Fragment key={unit}>
          <Text style={s.red}>{twoDigits(parts[index] ?? 0)}</Text>
          {unit}
        </Fragment>
      ))}
    </Text>
  )
}

const s = sheet({
  bar: { backgroundColor: colors.white },
  countdown: {
    paddingVertical: 12,
    fontSize: 28,
    color: colors.text,
    textAlign: 'center',
    backgroundColor: colors.rosePale,
  },
  red: { fontWeight: 'bold', color: payColors.price },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 16, paddingHorizontal: SIDE_SPACE },
  price: { fontSize: 60, fontWeight: 'bold', color: payColors.price },
  currency: { fontSize: 32 },
  listPrice: { flex: 1, marginTop: 16, fontSize: 28, color: colors.textSecondary, textDecorationLine: 'line-through' },
  button: { alignItems: 'center', justifyContent: 'center', width: hd(320, 520), height: 96, borderRadius: 48 },
  bought: { borderWidth: 2, borderColor: payColors.price },
  pressed: { opacity: 0.7 },
  buttonText: { fontSize: 34, fontWeight: 'bold', color: colors.white },
})
