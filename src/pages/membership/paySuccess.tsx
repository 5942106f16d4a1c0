/*
 * Shows the result of a membership purchase: the member's account, how to reach the teacher and
 * the benefits that follow. What was bought comes from the route params and goes into analytics,
 * while the account is read from the store. If the route says so, the page also checks the
 * notification permission and may lay a prompt over its content. The numbered blocks share one
 * section component.
 */
import speech from '@lobehub/fluent-emoji-3d/assets/1f4ac.webp'
import chart from '@lobehub/fluent-emoji-3d/assets/1f4ca.webp'
import books from '@lobehub/fluent-emoji-3d/assets/1f4da.webp'
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import { type ReactNode, useEffect, useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { useSensorsEnterPage, useSensorsPageTime, useZhugeEnterPage } from '@/analytics/pageHooks'
import { RequestNotificationPermition } from '@/components/requestNotificationPermition'
import { Screen } from '@/components/ui/layout/Screen'
import { Mascot } from '@/components/ui/Mascot'
import { useRequest } from '@/core/api/useRequest'
import { useParams } from '@/core/navigation'
import { settings } from '@/core/settings'
import { selectUserInfo, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { maskedPhone } from '@/core/utils/format'
import { numberOf } from '@/core/utils/safe'
import { goWXMiniProgram, SERVICE_PATH } from '@/core/weChat'
import { gradient } from '@/platform/gradient'
import { checkPushPermission } from '@/platform/notifications'
import { BenefitChips } from './BenefitChips'
import { goldGround, payColors } from './payColors'
import { TeacherContact } from './TeacherContact'

const benefits = [
  { icon: speech, text: '学习答疑' },
  { icon: books, text: '学习资料' },
  { icon: chart, text: '学情反馈' },
  { icon: gift, text: '会员活动' },
]

/** Where a membership purchase ends. */
export default function PaySuccessPage() {
  const { type, price, isSign } = useParams('paySuccess')
  const { phone_num, qq_nickname, wx_nickname } = useAppSelector(selectUserInfo)
  const [isPromptShown, setIsPromptShown] = useState(false)

  // Without a price the amount is left out of the event altogether, so an unknown price is not
  // reported as 0. Otherwise the fraction is cut off, not rounded: 19.9 is sent as 19.
  const amount = price === undefined ? {} : { 支付金额: Math.trunc(numberOf(price)) }
  useZhugeEnterPage('触发_支付成功页', { 套餐类型: type, ...amount })
  useSensorsEnterPage('pay_ENTER', { page_name: '会员支付成功页' })
  useSensorsPageTime('pay_paysuccess_STAY')

  // The check is enabled only when isSign is truthy. The key starts with an empty list where API
  // requests have their function, since this one asks the device.
  const permission = useRequest([[], 'pushPermission'], checkPushPermission, {
    onFocus: true,
    staleTime: 'static',
    enabled: Boolean(isSign),
  })
  // The answer is copied into state instead of being used directly, because the user can dismiss
  // the prompt while the permission is still not granted. Undefined data is skipped, so the prompt
  // does not flash up before the answer is known.
  useEffect(() => {
    if (permission.data) setIsPromptShown(permission.data.status !== 'granted')
  }, [permission.data])

  // The press is tracked before the launch, so it counts even if the launch fails; the rejection
  // is then dropped.
  const addTeacher = () => {
    track('点击_支付成功页_前往微信查看按钮', { 套餐类型: type })
    goWXMiniProgram(SERVICE_PATH).catch(() => {})
  }

  // The account line falls back in order: the masked phone number, then the QQ nickname, then the
  // WeChat nickname. Because of ||, an empty string is passed over like a missing value. Closing
  // the prompt changes only the local state, not the permission.
  return (
    <Screen header={{}} backdrop={<View style={[s.ground, gradient('#FFE7B0, #FFF8EE 45%')]} />}>
      <ScrollView contentContainerStyle={s.content}>
        <Section number="01" title="恭喜你加入TavrinVIP大家庭">
          <View style={[s.memberCard, goldGround]}>
            <View style={s.memberLines}>
              <Text style={s.memberLine}>会员账号：{maskedPhone(phone_num) || qq_nickname || wx_nickname}</Text>
              <Text style={s.memberLine}>服务老师：Rundi</Text>
            </View>
            <Mascot mood="cheering" size={hd(160, 260)} />
          </View>
        </Section>
        <Section number="02" title="添加班主任老师">
          <TeacherContact qrPath="/app/kefuQr.jpg" note={`微信客服：${settings.serviceWechatId}`} onAdd={addTeacher} />
        </Section>
        <Section number="03" title="添加班主任老师后，发放以下福利">
          <BenefitChips benefits={benefits} />
        </Section>
      </ScrollView>
      <RequestNotificationPermition
        show={isPromptShown}
        text={'开启消息通知第一时间获取学习专题\n更新与优惠活动信息~'}
        source="支付页"
        hideFn={() => setIsPromptShown(false)}
      />
    </Screen>
  )
}

/**
 * The number is a string because it is shown with its leading zero. The title carries the heading
 * role, so screen readers can move from section to section.
 */
const Section = ({ number, title, children }: { number: string; title: string; children: ReactNode }) => (
  <View style={s.section}>
    <View style={s.head}>
      <Text style={s.number}>{number}</Text>
      <Text role="heading" style={s.title}>
        {title}
      </Text>
    </View>
    {children}
  </View>
)

/**
 * The title and the member lines take the remaining width with flex: 1, so long text wraps there
 * instead of pushing the number or the mascot out of the row.
 */
const s = sheet({
  ground: { flex: 1 },
  content: { gap: hd(24, 48), paddingHorizontal: SIDE_SPACE, paddingTop: 8, paddingBottom: 48 },
  section: { gap: 24, padding: hd(32, 56), borderRadius: 40, backgroundColor: colors.card },
  head: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  number: { fontSize: 44, fontWeight: 'bold', color: payColors.accent },
  title: { flex: 1, fontSize: hd(32, 40), fontWeight: 'bold', color: colors.text },
  memberCard: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 24,
    paddingHorizontal: 32,
    borderRadius: 28,
  },
  memberLines: { flex: 1, gap: 16 },
  memberLine: { fontSize: hd(28, 38), fontWeight: 'bold', color: payColors.brown },
})
