import { useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { useSensorsEnterPage, useSensorsPageTime, useZhugeEnterPage } from '@/analytics/pageHooks'
import { useBackHandler } from '@/components/hooks/systemBars'
import { Backdrop } from '@/components/ui/layout/Backdrop'
import { LoadState } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { membershipApi } from '@/core/api'
import { useCachedRequest } from '@/core/api/useRequest'
import { useBack, useFocusedEffect, useParams } from '@/core/navigation'
import { selectThemeType, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'
import { useIsMember } from '@/core/user/useIsMember'
import { yuanOf } from '@/payments/orders'
import { os } from '@/platform/os'
import { BuyButton } from '../BuyButton'
import CouponListPage from '../couponList'
import { priceAfter } from '../coupons'
import { payColors } from '../payColors'
import { TitleCom } from '../TitleCom'
import { TopConfigableBox } from '../TopConfigableBox'
import { completeConfig } from '../vipCenterConfig'
import { PackageCards } from './PackageCards'
import { PayOptions } from './PayOptions'
import { PayRetainModal } from './PayRetainModal'
import { useChoice } from './useChoice'
import { usePackages } from './usePackages'
import { usePayAction } from './usePayAction'

function usePageEvents() {
  useZhugeEnterPage('进入_支付页')
  useSensorsEnterPage('pay_ENTER', { page_name: '会员支付页' })
  useSensorsPageTime('pay_paypage_STAY')
  useFocusedEffect(() => {
    const shownAt = Date.now()
    return () => track('状态_支付页_停留时长', { 停留时长: Date.now() - shownAt })
  }, [])
}

/** Where a parent picks a membership package, a coupon and a way to pay. */
export default function PayPage() {
  const { pid } = useParams('paypage')
  const theme = themeList[useAppSelector(selectThemeType)]
  const back = useBack()
  const isMember = useIsMember()
  const packages = usePackages()
  const config = useCachedRequest(membershipApi.getVipCenter)
  const choice = useChoice(packages.data, pid)
  const { selected, coupon } = choice
  const { pay, isBusy } = usePayAction(choice)
  usePageEvents()

  const [layer, setLayer] = useState<'coupons' | 'retention'>()
  const closeLayer = () => setLayer(undefined)
  useBackHandler(() => {
    setLayer(layer === 'coupons' ? undefined : 'retention')
    return true
  })

  const couponLayer = layer === 'coupons' && (
    <CouponListPage
      type="payPage"
      couponCanUse={choice.usable}
      usedConponId={coupon?.id ?? -1}
      chooseCoupon={choice.setCoupon}
      backHandle={closeLayer}
      style={StyleSheet.absoluteFill}
    />
  )

  return (
    <Screen
      header={{ title: '会员中心', isCenter: true, backgroundColor: colors.white }}
      backdrop={<Backdrop background={theme.valueExchangeBg1} />}
      overlay={couponLayer}
    >
      <ScrollView contentContainerStyle={s.content}>
        <TitleCom text={isMember ? '已是会员，续费后天数接着算' : '开通会员立享特权'} />
        <View style={s.cards}>
          <LoadState request={packages}>
            {(list) => <PackageCards packages={list} selectedId={selected?.id} onSelect={choice.select} />}
          </LoadState>
        </View>
        <Text style={s.bottomText}>{selected?.bottom_text}</Text>
        <TitleCom text="您将获得" />
        <TopConfigableBox data={completeConfig(config.data).privileges} />
        {os === 'android' && <PayOptions choice={choice} onOpenCoupons={() => setLayer('coupons')} />}
      </ScrollView>
      <View style={s.bar}>
        <BuyButton kind="gold" isBusy={isBusy || (selected && packages.isFetching)} onPress={pay} style={s.button}>
          支付{selected && <Text style={s.price}>{yuanOf(priceAfter(selected.price, coupon))}元</Text>}解锁更多课程
        </BuyButton>
      </View>
      <PayRetainModal isShow={layer === 'retention'} hide={closeLayer} confirm={closeLayer} cancel={back} />
    </Screen>
  )
}

const s = sheet({
  content: { paddingBottom: 32 },
  cards: { minHeight: hd(260, 360) },
  bottomText: {
    minHeight: 36,
    marginTop: 24,
    paddingHorizontal: SIDE_SPACE,
    fontSize: hd(26, 30),
    color: colors.textSecondary,
    textAlign: 'center',
  },
  bar: { alignItems: 'center', paddingVertical: 20, borderTopWidth: 1, borderTopColor: colors.greyPale },
  button: { width: hd(654, 784.8), height: hd(96, 115.2) },
  price: { fontSize: 44, color: payColors.price },
})
