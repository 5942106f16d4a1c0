/*
 * Shows a course order's QR code with the amount due and the payment deadline, and reacts when the
 * order is paid. The order's details arrive as route params, while the sale reported to analytics
 * is built from the course in the store. The order hook is given the order number and two
 * callbacks, and its state goes straight to the QR code component.
 */
import { Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { useParams } from '@/core/navigation'
import { selectPyCourseInfo, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { numberOf, textOf } from '@/core/utils/safe'
import { useQrOrder } from '@/payments/useQrOrder'
import { AmountDueCard, CourseCard, CourseFrame } from './CourseFrame'
import { showEnrolment, useCourseEvents } from './courseOrder'
import { OrderQrCode } from './OrderQrCode'
import { payColors } from './payColors'

/** The QR code of a course order, for a parent to pay on another phone. */
export default function CourseQrcodePayPage() {
  const { isOfficial, code_url, end_pay_time, out_trade_no, price, time_section, course_name } =
    useParams('courseQrcodePay')
  const course = useAppSelector(selectPyCourseInfo)
  const activity = useCourseEvents('课程二维码支付页', isOfficial, course.course_id)

  const state = useQrOrder(out_trade_no, {
    // The sale is spread after the activity fields, so its values win if a key occurs in both.
    onPaid: () => {
      const sale = { 商品名称: course.course_name, 订单状态: '支付成功', 支付方式: '二维码', 商品价格: course.price }
      track('活动_订单', { ...activity, ...sale })
    },
    showPaid: () => showEnrolment(isOfficial),
  })

  // Replacing the 'T' turns an ISO-style deadline into readable date and time; a string pattern
  // replaces the first match alone.
  return (
    <CourseFrame>
      <AmountDueCard name={textOf(course_name)} dates={textOf(time_section)} price={numberOf(price)} />
      <CourseCard>
        <View style={s.frame}>
          <OrderQrCode code={code_url} state={state} size={hd(400, 600)} />
        </View>
        <Text style={s.payBy}>
          请于 <Text style={s.time}>{textOf(end_pay_time).replace('T', ' ')}</Text>前付款
        </Text>
      </CourseCard>
    </CourseFrame>
  )
}

const s = sheet({
  frame: { alignSelf: 'center', padding: 20, borderWidth: 8, borderRadius: 36, borderColor: '#FFC98A' },
  payBy: { fontSize: hd(28, 36), color: colors.text, textAlign: 'center' },
  time: { fontWeight: 'bold', color: payColors.price },
})
