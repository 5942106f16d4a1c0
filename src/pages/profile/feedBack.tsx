/*
 * Shows how to reach customer service and lets the user copy the WeChat id. The contact data comes
 * from settings: the QR picture is loaded from the resource origin, and the e-mail address is
 * selectable text. The button's handler records the tap and leaves both the copying and the
 * message about its result to copyServiceWeChatId. The colours behind the card follow the selected
 * theme.
 */
import { useEffect } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { onEvent, track } from '@/analytics/events'
import { PillButton } from '@/components/ui/controls/PillButton'
import { Backdrop } from '@/components/ui/layout/Backdrop'
import { Screen } from '@/components/ui/layout/Screen'
import { Mascot } from '@/components/ui/Mascot'
import { ServerImage } from '@/components/ui/ServerImage'
import { settings } from '@/core/settings'
import { selectThemeType, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'
import { copyServiceWeChatId } from './customerService'

function copy() {
  // Both events are sent before the copy starts, so they count taps and not successful copies.
  onEvent('8402', '点击复制微信号')
  track('点击_添加客服页_复制微信号')
  // Not awaited: the toast for success or failure comes from the called function once the
  // clipboard has answered.
  copyServiceWeChatId()
}

/** The customer service's QR code, WeChat id, hours and e-mail address. */
export default function FeedBackPage() {
  const { valueBindBg1, valueBindBg2 } = themeList[useAppSelector(selectThemeType)]
  // Runs once per mount. ContactUsPage sends an event of the same name, but with the login state
  // attached, which tells the two apart.
  useEffect(() => track('进入_联系我们页'), [])

  return (
    <Screen
      header={{ title: '联系客服', isCenter: true }}
      backdrop={<Backdrop background={valueBindBg1} />}
      style={{ backgroundColor: valueBindBg2 }}
    >
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.content}>
        <View style={s.card}>
          <View style={s.main}>
            <Mascot mood="comforting" size={hd(160, 300)} />
            <Text style={s.title}>添加专属客服</Text>
            <Text style={s.bold}>微信扫码识别</Text>
            <View style={s.qrFrame}>
              <ServerImage
                accessibilityLabel="客服二维码"
                source={`${settings.resourceOrigin}/app/kefuQr.png`}
                style={s.qr}
              />
            </View>
            <Text style={s.hint}>老师将在24小时内手动通过，请您耐心等待</Text>
            <PillButton text="点击复制微信号" onPress={copy} style={s.copy} />
          </View>
          <Text style={s.bold}>工作时间： 9:00-18:00(周一至周五)</Text>
          <Text selectable style={s.bold}>{`邮箱地址： ${settings.serviceEmail}`}</Text>
        </View>
      </ScrollView>
    </Screen>
  )
}

/**
 * The content, the card and its main block all grow, so on a tall screen the card fills the height
 * and the hours and e-mail address sit at its bottom. On a short screen nothing is squeezed and
 * the page scrolls instead.
 */
const s = sheet({
  content: { flexGrow: 1, paddingHorizontal: SIDE_SPACE, paddingVertical: 32 },
  card: { flexGrow: 1, gap: 12, padding: 40, borderRadius: 48, backgroundColor: colors.card },
  main: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: hd(20, 36), paddingBottom: 32 },
  title: { fontSize: hd(44, 56), fontWeight: 'bold', color: colors.text },
  bold: { fontSize: hd(26, 30), fontWeight: 'bold', color: colors.textSecondary, textAlign: 'center' },
  qrFrame: { padding: 24, borderWidth: 6, borderRadius: 40, borderColor: colors.skyLight },
  qr: { width: hd(250, 400), height: hd(250, 400) },
  hint: { fontSize: hd(26, 30), color: colors.textSecondary, textAlign: 'center' },
  copy: { width: 460, marginTop: 12 },
})
