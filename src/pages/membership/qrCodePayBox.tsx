import { Image } from 'expo-image'
import { useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { useSensorsEnterPage, useSensorsPageTime } from '@/analytics/pageHooks'
import { sensorsTrack } from '@/analytics/sensors'
import { useCountdown } from '@/components/hooks/useCountdown'
import { useTimeout } from '@/components/hooks/useTimeout'
import { Screen } from '@/components/ui/layout/Screen'
import { back, redirect, useIsOnTop, useParams } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { formatTime } from '@/core/utils/format'
import { numberOf, textOf } from '@/core/utils/safe'
import clouds from '@/pages/assets/changeAvatar/cloud-bg.svg'
import card from '@/pages/assets/qrcodepaybg1.svg'
import { ORDER_LIFE } from '@/payments/orders'
import { useQrOrder } from '@/payments/useQrOrder'
import { gradient } from '@/platform/gradient'
import { QR_REFUND } from './coupons'
import { OrderQrCode } from './OrderQrCode'
import { payColors } from './payColors'

const toastCouponRefund = () => ToastCustom(QR_REFUND, 2000)

/** The QR code of a membership order, for a parent to pay on another phone. */
export default function QrCodePayBoxPage() {
  const params = useParams('qrCodePayBox')
  const [title, price] = [textOf(params.good_title), numberOf(params.price)]
  const isOnTop = useIsOnTop()
  const [deadline] = useState(() => Date.now() + ORDER_LIFE)
  const [hasExpired, setHasExpired] = useState(false)
  useSensorsEnterPage('pay_ENTER', { page_name: '会员二维码支付页' })
  useSensorsPageTime('pay_qrcodepay_STAY')

  const polled = useQrOrder(params.out_trade_no, {
    onPaid: () =>
      sensorsTrack('pay_success', { price: Math.round(price * 100), pay_type: '二维码', goods_name: title }),
    showPaid: () => redirect('paySuccess', { 来源: '微信扫码支付', type: title, price }),
  })
  const isPaid = polled === 'SUCCESS'
  const isOver = hasExpired && !isPaid

  useTimeout(isOver, 1000, () => {
    if (!isOnTop()) return
    toastCouponRefund()
    back()
  })

  const leave = () => {
    if (!isPaid && params.useConpon) toastCouponRefund()
    back()
  }

  return (
    <Screen header={{ title: '扫码支付', isCenter: true, handleBack: leave }} backdrop={<Clouds />}>
      <ScrollView contentContainerStyle={s.content}>
        <View style={s.card}>
          <Image source={card} contentFit="fill" style={StyleSheet.absoluteFill} />
          <Text style={s.title}>购买套餐: {title}</Text>
          <Text style={s.amount}>
            支付金额: <Text style={s.price}>{price}元</Text>
          </Text>
          <OrderQrCode code={params.code_url} state={isOver ? 'CLOSED' : polled} size={hd(492, 640)} />
        </View>
        <TimeLeft deadline={deadline} onEnd={() => setHasExpired(true)} />
        <Text style={s.note}>好友扫码支付过程中请不要离开本页面</Text>
      </ScrollView>
    </Screen>
  )
}

/** The picture fades into the page, since a tablet cuts it off. */
const Clouds = () => (
  <View style={s.clouds}>
    <Image source={clouds} style={StyleSheet.absoluteFill} />
    <View style={[StyleSheet.absoluteFill, gradient('#FFFFFF00 60%, #FFFFFF')]} />
  </View>
)

function TimeLeft({ deadline, onEnd }: { deadline: number; onEnd: () => void }) {
  const [minutes, seconds] = formatTime(useCountdown(deadline, { onEnd }) / 1000).split(':')
  return (
    <Text style={s.time}>
      二维码将于<Text style={s.red}>{`${minutes}分${seconds}秒`}</Text>后失效
    </Text>
  )
}

const s = sheet({
  clouds: { width: '100%', height: 776 },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingTop: 8, paddingBottom: 40 },
  card: { alignItems: 'center', width: hd(712, 926), height: hd(958, 1246), paddingTop: hd(60, 84) },
  title: { fontSize: hd(36, 46), fontWeight: 'bold', color: colors.text },
  amount: { marginTop: hd(76, 100), marginBottom: hd(48, 64), fontSize: hd(32, 40), color: colors.text },
  price: { fontSize: hd(52, 64), fontWeight: 'bold', color: payColors.price },
  time: { marginTop: 32, fontSize: hd(30, 38), color: colors.text },
  red: { fontWeight: 'bold', color: payColors.price },
  note: { marginTop: 12, fontSize: hd(26, 32), color: colors.textSecondary },
})
