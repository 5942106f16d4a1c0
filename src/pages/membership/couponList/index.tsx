import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import { useState } from 'react'
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native'
import { useTimeout } from '@/components/hooks/useTimeout'
import { EmptyState, LoadState } from '@/components/ui/layout/LoadState'
import { MeadowFooter } from '@/components/ui/layout/MeadowFooter'
import { Screen } from '@/components/ui/layout/Screen'
import { type Coupon, couponApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { redirect, useIsOnTop } from '@/core/navigation'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { expiryOf, loadCoupons } from '../coupons'
import { CouponCard } from './CouponCard'

const EMPTY = '空空如也哦'

type ChooseProps = {
  couponCanUse?: Coupon[]
  /** -1 for none. */
  usedConponId?: number
  chooseCoupon?: (coupon: Coupon) => void
  backHandle?: () => void
}

type Props = ChooseProps & {
  /** "payPage": lies over the pay page, to choose a coupon. Otherwise it lists all coupons of the user. */
  type?: 'payPage'
  style?: StyleProp<ViewStyle>
}

export default function CouponListPage({ type, style, ...choice }: Props) {
  return (
    <View style={[s.fill, style]}>
      <Screen header={{ title: '我的优惠券', isCenter: true, handleBack: choice.backHandle }} edges={['top']}>
        {type === 'payPage' ? <CouponChoice {...choice} /> : <AllCoupons />}
      </Screen>
    </View>
  )
}

function AllCoupons() {
  const isOnTop = useIsOnTop()
  const request = useRequest([couponApi.getCouponList], async () =>
    (await loadCoupons()).sort((a, b) => expiryOf(a) - expiryOf(b)),
  )
  const goShopping = () => isOnTop() && redirect('payCenter', { source: '优惠券列表页' })
  return (
    <LoadState request={request} empty={EMPTY}>
      {(coupons) => (
        <ScrollView contentContainerStyle={s.list}>
          {coupons.map((coupon) => (
            <CouponCard key={coupon.id} coupon={coupon} onSpend={goShopping} />
          ))}
          <MeadowFooter object={gift} minHeight={20} />
        </ScrollView>
      )}
    </LoadState>
  )
}

function CouponChoice({ couponCanUse = [], usedConponId, chooseCoupon, backHandle }: ChooseProps) {
  const [tappedId, setTappedId] = useState<number>()
  // The delay lets the user see the card light up.
  useTimeout(tappedId, 100, () => backHandle?.())

  if (couponCanUse.length === 0) return <EmptyState text={EMPTY} />
  return (
    <ScrollView contentContainerStyle={s.list}>
      {couponCanUse.map((coupon) => (
        <CouponCard
          key={coupon.id}
          coupon={coupon}
          isChosen={coupon.id === (tappedId ?? usedConponId)}
          onChoose={() => {
            setTappedId(coupon.id)
            chooseCoupon?.(coupon)
          }}
        />
      ))}
      <MeadowFooter object={gift} minHeight={20} />
    </ScrollView>
  )
}

const s = sheet({
  fill: { flex: 1 },
  list: { flexGrow: 1, gap: 28, paddingTop: 16, paddingHorizontal: SIDE_SPACE },
})
