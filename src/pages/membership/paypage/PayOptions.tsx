import ticket from '@lobehub/fluent-emoji-3d/assets/1f39f-fe0f.webp'
import { Image } from 'expo-image'
import ChevronRight from 'lucide-react-native/icons/chevron-right'
import { Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import type { Coupon } from '@/core/api'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { PayMethodRow } from '../PayMethodRow'
import { payColors } from '../payColors'
import { ALIPAY_ONLY_PACKAGE, type PayMethod, payMethods } from './rules'
import type { Choice } from './useChoice'

const ALL_METHODS: PayMethod[] = ['qrCodePay', 'alipay', 'wechat', 'payByOther']

const worthOf = ({ coupons_type1, coupons_type2 }: Coupon) =>
  [coupons_type1 > 0 && `-${coupons_type1}元`, coupons_type2 > 0 && `${coupons_type2}折`].filter(Boolean).join(' ')

/** The coupon row and the pay methods, which only Android has. */
export function PayOptions({ choice, onOpenCoupons }: { choice: Choice; onOpenCoupons: () => void }) {
  const { selected, usable, areCouponsKnown, coupon, method, setMethod } = choice
  const methods: PayMethod[] = selected?.id === ALIPAY_ONLY_PACKAGE ? ['alipay'] : ALL_METHODS
  return (
    <View style={s.panel}>
      <Pressable role="button" disabled={usable.length === 0} onPress={onOpenCoupons} style={s.couponRow}>
        <Image source={ticket} style={s.ticket} />
        <Text style={s.label}>优惠券</Text>
        {coupon ? (
          <Text style={s.worth}>{worthOf(coupon)}</Text>
        ) : usable.length > 0 ? (
          <View style={s.badge}>
            <Text style={s.count}>{usable.length} 张可用</Text>
          </View>
        ) : (
          <Text style={s.none}>{areCouponsKnown ? '暂无可用' : '--'}</Text>
        )}
        <LineIcon of={ChevronRight} size={32} color={colors.textHint} />
      </Pressable>
      <View role="radiogroup">
        {methods.map((key) => (
          <PayMethodRow
            key={key}
            icon={payMethods[key].icon}
            text={payMethods[key].text}
            isChosen={key === method}
            onPress={() => setMethod(key)}
          />
        ))}
      </View>
    </View>
  )
}

const s = sheet({
  panel: { marginTop: 32, paddingHorizontal: SIDE_SPACE },
  couponRow: { flexDirection: 'row', alignItems: 'center', height: 98 },
  ticket: { width: 52, height: 52, marginRight: 20 },
  label: { flex: 1, fontSize: 30, color: colors.text },
  worth: { fontSize: 30, fontWeight: 'bold', color: payColors.price },
  badge: { paddingVertical: 6, paddingHorizontal: 16, borderRadius: 24, backgroundColor: payColors.price },
  count: { fontSize: 24, color: colors.white },
  none: { fontSize: 26, color: colors.textSecondary },
})
