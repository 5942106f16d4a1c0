import ChevronDown from 'lucide-react-native/icons/chevron-down'
import ChevronUp from 'lucide-react-native/icons/chevron-up'
import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import type { Coupon } from '@/core/api'
import { colors } from '@/core/style/colors'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { BuyButton } from '../BuyButton'
import { payColors } from '../payColors'

type Props = {
  coupon: Coupon
  isChosen?: boolean
  /** Makes the card a choice. */
  onChoose?: () => void
  /** Gives the card its button. */
  onSpend?: () => void
}

export function CouponCard({ coupon, isChosen, onChoose, onSpend }: Props) {
  const [isUnfolded, setIsUnfolded] = useState(false)
  const { name, rule, end_time, vip_type, coupons_type1, coupons_type2 } = coupon
  const Arrow = isUnfolded ? ChevronUp : ChevronDown
  const Card = onChoose ? Pressable : View
  const choice = onChoose && ({ role: 'radio', 'aria-checked': isChosen, onPress: onChoose } as const)

  return (
    <Card {...choice} style={[s.card, isChosen && s.chosen]}>
      <View style={s.strip} />
      <View style={s.top}>
        <View style={s.worth}>
          {coupons_type1 > 0 && (
            <Text style={s.value}>
              <Text style={s.unit}>¥</Text>
              {coupons_type1}
            </Text>
          )}
          {coupons_type2 > 0 && (
            <Text style={s.value}>
              {coupons_type2}
              <Text style={s.unit}>折</Text>
            </Text>
          )}
          <Text style={s.kind}>{vip_type.length > 1 ? '通用券' : '专享券'}</Text>
        </View>
        <View style={s.words}>
          <Text style={s.name}>{name}</Text>
          <Text style={s.small}>{end_time.replace('T', ' ')}到期</Text>
        </View>
        {onSpend && (
          <BuyButton kind="orange" onPress={onSpend} style={s.button} textStyle={s.buttonText}>
            立即使用
          </BuyButton>
        )}
      </View>
      <View style={s.bottom}>
        <Text numberOfLines={isUnfolded ? undefined : 1} style={[s.small, s.rule]}>
          {rule}
        </Text>
        <Pressable role="button" hitSlop={scaleSize(24)} onPress={() => setIsUnfolded(!isUnfolded)} style={s.fold}>
          <Text style={s.small}>{isUnfolded ? '收起' : '查看详情'}</Text>
          <LineIcon of={Arrow} size={28} color={colors.textSecondary} />
        </Pressable>
      </View>
    </Card>
  )
}

const s = sheet({
  card: {
    paddingLeft: 28,
    paddingRight: 20,
    borderWidth: 3,
    borderRadius: 28,
    borderColor: '#FFE1C2',
    backgroundColor: payColors.cream,
    overflow: 'hidden',
  },
  chosen: { borderColor: payColors.accent },
  strip: { position: 'absolute', top: 0, bottom: 0, left: 0, width: 12, backgroundColor: '#FF8A41' },
  top: { flexDirection: 'row', alignItems: 'center', gap: hd(12, 32), paddingVertical: hd(28, 48) },
  worth: { alignItems: 'center', minWidth: hd(120, 220) },
  value: { fontSize: hd(56, 80), fontWeight: 'bold', color: payColors.price },
  unit: { fontSize: 28 },
  kind: { fontSize: 24, color: payColors.brown },
  words: { flex: 1, gap: 8 },
  name: { fontSize: hd(32, 40), fontWeight: 'bold', color: colors.text },
  small: { fontSize: 24, color: colors.textSecondary },
  button: { width: hd(150, 240), height: hd(64, 84) },
  buttonText: { fontSize: hd(26, 32) },
  bottom: { flexDirection: 'row', gap: 16, paddingVertical: 12, borderTopWidth: 1, borderTopColor: '#F5D3B0' },
  rule: { flex: 1, lineHeight: 46 },
  fold: { flexDirection: 'row', alignItems: 'center', height: 46 },
})
