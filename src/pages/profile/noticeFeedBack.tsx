/*
 * Shows a customer service message as a letter, with the mascot inside and a contact button as its
 * footer. The message comes from the route params. The button takes one of two ways, both from the
 * customerService module: it opens the mini program when the store says WeChat is installed, and
 * otherwise copies the service's WeChat id.
 */
import { Image } from 'expo-image'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { Screen } from '@/components/ui/layout/Screen'
import { Mascot } from '@/components/ui/Mascot'
import { ServerImage } from '@/components/ui/ServerImage'
import { useParams } from '@/core/navigation'
import { settings } from '@/core/settings'
import { selectIsInstall, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { SERVICE_PATH } from '@/core/weChat'
import night from '@/pages/assets/discover.svg'
import { copyServiceWeChatId, openServiceMiniProgram } from './customerService'
import { NoticeLetter } from './NoticeLetter'

function ContactButton() {
  // This one value picks the event's attribute, the action and the label, so the button's text and
  // what a tap does stay in step.
  const hasWeChat = useAppSelector(selectIsInstall)
  const contact = () => {
    // Recorded before the action, so it tells which way was tried and not whether it worked.
    track('点击_客服反馈页_添加微信', { 分类型: hasWeChat ? '一键跳转' : '复制微信号' })
    if (hasWeChat) openServiceMiniProgram(SERVICE_PATH)
    else copyServiceWeChatId()
  }
  // The picture is positioned absolutely and therefore takes no part in the layout, which leaves
  // the label centred in the button. The label comes after the picture so that it is painted on
  // top.
  return (
    <Pressable role="button" onPress={contact} style={({ pressed }) => [s.button, pressed && s.pressed]}>
      <ServerImage source={`${settings.resourceOrigin}/app/system-notice-btn.png`} contentFit="fill" style={s.face} />
      <Text style={s.text}>{hasWeChat ? '点击添加专属客服' : '点击复制客服微信'}</Text>
    </Pressable>
  )
}

/** A message from the customer service. */
export default function NoticeFeedBackPage() {
  const notice = useParams('noticeFeedBack')
  return (
    <Screen
      tone="dark"
      header={{ title: '客服消息', isCenter: true }}
      backdrop={<Image source={night} contentPosition="bottom" style={StyleSheet.absoluteFill} />}
    >
      <NoticeLetter notice={notice} paper="/app/system-notice-bg2.png" footer={<ContactButton />}>
        <View style={s.fox}>
          <Mascot size={hd(340, 600)} />
        </View>
      </NoticeLetter>
    </Screen>
  )
}

/**
 * The picture is 120 high on a button of 110, so its lower 10 reach past the button's edge. Hidden
 * overflow on the button would cut them off.
 */
const s = sheet({
  fox: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingTop: 48 },
  // The colour keeps the text readable until the picture has loaded.
  button: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: 390,
    height: 110,
    marginBottom: 70,
    borderRadius: 55,
    backgroundColor: colors.primary,
  },
  pressed: { opacity: 0.7 },
  face: { position: 'absolute', top: 0, left: 0, width: 390, height: 120 },
  text: { fontSize: 32, fontWeight: 'bold', color: colors.white },
})
