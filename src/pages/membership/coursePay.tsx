import { useEffect, useState } from 'react'
import { Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { courseEntranceApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { packIn } from '@/core/learning/syllabus'
import { navigate, useIsOnTop, useParams } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { goLogin } from '@/core/session/goLogin'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { serverTime } from '@/core/session/serverDay'
import { selectIsLogin, setPyCourseInfo, store, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { formatDateText } from '@/core/utils/format'
import { numberOf, textOf } from '@/core/utils/safe'
import type { Seller } from '@/payments/afterPayment'
import { startAlipay } from '@/payments/alipay'
import { isPaying, useIsPaying } from '@/payments/onePayment'
import {
  alipayOrderOf,
  courseGoodsId,
  formatDateTime,
  ORDER_LIFE,
  qrOrderOf,
  wechatOrderOf,
  yuanOf,
} from '@/payments/orders'
import { COURSE_ORDER, isCancelled, type PayResult } from '@/payments/payResult'
import { toastStart } from '@/payments/payStatus'
import { startWechatPay, wxPayApi } from '@/payments/wechatPay'
import { BuyButton } from './BuyButton'
import { AmountDueCard, CourseCard, CourseFrame } from './CourseFrame'
import { courseKindOf, showEnrolment, useCourseEvents } from './courseOrder'
import { PayMethodRow } from './PayMethodRow'
import { payColors } from './payColors'

const methods = [
  { key: 'wechat', icon: 'wechat', text: '微信支付', subtitle: undefined },
  { key: 'alipay', icon: 'alipay', text: '支付宝支付', subtitle: undefined },
  { key: 'byother', icon: 'parent', text: '请家长支付', subtitle: '微信扫一扫' },
] as const

const PAGE = '课程支付页'

/** The formal course as it is on sale now: its price may have changed since the page that leads here was opened. */
function useCourseOnSale(course_pack_id: number | undefined, isOfficial: boolean | undefined) {
  const { data } = useRequest(
    [courseEntranceApi.getOfficialCatalogue, course_pack_id],
    async () => packIn(await courseEntranceApi.getOfficialCatalogue({ course_pack_id })),
    { enabled: Boolean(isOfficial && course_pack_id) },
  )
  return data
}

/** The checkout of a formal or trial course. */
export default function CoursePayPage() {
  const { courseInfo, isOfficial } = useParams('coursePay')
  const { course_id, course_pack_name, class_id, student_id, start_time, end_time } = courseInfo ?? {}
  const name = textOf(courseInfo?.course_name)
  const onSale = useCourseOnSale(course_id, isOfficial)
  const price = Math.trunc(
    numberOf(onSale?.class_id === class_id ? onSale?.price : undefined, numberOf(courseInfo?.price)),
  )
  const dates = !isOfficial && start_time && end_time ? [start_time, end_time].map(formatDateText).join(' — ') : ''

  const [method, setMethod] = useState<(typeof methods)[number]['key']>('wechat')
  const isLogin = useAppSelector(selectIsLogin)
  const isOnTop = useIsOnTop()
  const isPaymentOpen = useIsPaying()
  const [isOrdering, runAlone] = useOneAtATime()
  const activity = useCourseEvents(PAGE, isOfficial, course_id)

  useEffect(() => {
    store.dispatch(setPyCourseInfo({ course_id, course_name: name, student_id: student_id ?? '', price }))
  }, [course_id, name, student_id, price, isLogin])

  const titleOf = (courseName: string) => `课程包-${courseKindOf(isOfficial)}-${courseName}`
  const goods = { id: courseGoodsId(numberOf(class_id)), name, title: titleOf(name), price }
  const trackOrder = (订单状态: string, 支付方式: string) =>
    track('活动_订单', { ...activity, 商品名称: name, 订单状态, 支付方式, 商品价格: price })

  const sellerOf = (way: string): Seller => ({
    onPaid: () => trackOrder('支付成功', way),
    showPaid: () => showEnrolment(isOfficial),
  })
  const finish = (result: PayResult, way: string) => {
    if (isCancelled(result)) trackOrder('支付失败', way)
  }

  const payByWeChat = async () => {
    const order = wechatOrderOf({ ...goods, title: titleOf((isOfficial && course_pack_name) || name) })
    finish(await startWechatPay(order, () => trackOrder('创建', '微信'), COURSE_ORDER, sellerOf('微信')), '微信')
  }

  const payByAlipay = async () => {
    const result = await startAlipay(alipayOrderOf(goods), COURSE_ORDER, sellerOf('支付宝'))
    trackOrder('创建', '支付宝')
    finish(result, '支付宝')
  }

  const askParent = async (session: number) => {
    const payBefore = Date.now() + ORDER_LIFE
    const preorder = await wxPayApi
      .nativePyPreorder(qrOrderOf(goods, serverTime() + ORDER_LIFE), sellerOf('二维码'))
      .catch(() => undefined)
    if (!preorder) return
    if (!isCurrent(session) || !isOnTop()) return
    navigate('courseQrcodePay', {
      来源: '培优课购买页',
      isOfficial,
      code_url: preorder.code_url,
      out_trade_no: preorder.out_trade_no,
      end_pay_time: formatDateTime(new Date(payBefore)),
      price: yuanOf(price),
      time_section: dates,
      course_name: name,
    })
    trackOrder('创建', '二维码')
  }

  const pay = () => {
    track('活动_功能点击', { ...activity, 按钮名称: '确认支付', '子页面&弹窗名称': PAGE })
    const hideStart = toastStart()
    if (isPaying()) return
    const session = currentSession()
    if (!isLogin) goLogin(PAGE)
    // A push or a hosted page can open the route without a course.
    else if (!class_id || courseInfo?.price == null) ToastCustom('下单失败', 2000)
    else if (method === 'byother') runAlone(() => askParent(session).finally(hideStart))
    // The pay functions have shown their failures.
    else
      (method === 'wechat' ? payByWeChat : payByAlipay)()
        .catch(() => {})
        .finally(hideStart)
  }

  const payBar = (
    <View style={s.bar}>
      <Text style={s.total}>
        <Text style={s.unit}>¥</Text>
        {yuanOf(price)}
        <Text style={s.unit}>元</Text>
      </Text>
      <BuyButton kind="orange" isBusy={isPaymentOpen || isOrdering} onPress={pay} style={s.button}>
        确定支付
      </BuyButton>
    </View>
  )

  return (
    <CourseFrame footer={payBar}>
      <AmountDueCard name={name} dates={dates} price={yuanOf(price)} />
      <CourseCard>
        <Text style={s.heading}>选择支付方式</Text>
        <View role="radiogroup">
          {methods.map(({ key, ...row }) => (
            <PayMethodRow key={key} {...row} isChosen={key === method} onPress={() => setMethod(key)} />
          ))}
        </View>
      </CourseCard>
    </CourseFrame>
  )
}

const s = sheet({
  heading: { fontSize: hd(32, 38), fontWeight: 'bold', color: colors.text },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 20,
    paddingHorizontal: SIDE_SPACE,
  },
  total: { fontSize: 52, fontWeight: 'bold', color: payColors.price },
  unit: { fontSize: 28 },
  button: { width: hd(320, 520) },
})
