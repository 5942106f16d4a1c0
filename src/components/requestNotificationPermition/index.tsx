/*
 * Shows a dialog that invites the user to turn notifications on, and tracks its showing and the
 * button pressed. The caller owns `show`: both buttons go through `leave`, which reports the press
 * and then asks the caller to hide the dialog through `hideFn`.
 */
import { Image } from 'expo-image'
import { useEffect } from 'react'
import { Pressable, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { PillButton } from '@/components/ui/controls/PillButton'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { ServerImage } from '@/components/ui/ServerImage'
import { settings } from '@/core/settings'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { openSetting } from '@/platform/notifications'
import close from './assets/close.svg'
import light from './assets/upgradeSucc.svg'

type Props = { show: boolean; text?: string; source?: string; hideFn: () => void }

/** Asks the user to allow notifications, and leads to where that is done. */
export function RequestNotificationPermition({
  show,
  text = '开启消息通知可及时接收\n打卡提醒哦~',
  source = '星光中心',
  hideFn,
}: Props) {
  // The component can stay mounted while hidden, so the event depends on `show`, not on mounting.
  // Changing `source` while it is shown tracks another showing.
  useEffect(() => {
    if (show) track('触发_打卡提醒推送权限弹窗', { 来源: source })
  }, [show, source])

  // `button` is both the end of the event's name and the test for opening the settings, so
  // renaming a label here changes the analytics too.
  const leave = (button: string) => {
    track(`点击_打卡提醒推送权限弹窗_${button}`, { 来源: source })
    // Not awaited, and a failure is dropped, so the dialog closes whether or not the settings
    // open.
    if (button === '去开启') openSetting().catch(() => {})
    hideFn()
  }

  return (
    <ModalFrame isVisible={show} onFail={hideFn}>
      <View style={s.column}>
        <Image source={light} style={s.light} />
        <View style={s.card}>
          <ServerImage source={`${settings.resourceOrigin}/app/clock.png`} style={s.clock} />
          <Text style={s.text}>{text}</Text>
          <PillButton text="去开启" onPress={() => leave('去开启')} style={s.open} />
        </View>
        <Pressable role="button" aria-label="关闭" onPress={() => leave('关闭按钮')}>
          <Image source={close} style={s.close} />
        </Pressable>
      </View>
    </ModalFrame>
  )
}

/**
 * The light is 586 high and starts 288 above the column, which puts its centre about at the card's
 * top edge. The clock is pulled up by 154 of its 248 units, so 94 remain inside the card, above
 * the text.
 */
const s = sheet({
  column: { alignItems: 'center', gap: 64 },
  light: { position: 'absolute', top: -288, width: 586, height: 586 },
  card: { width: 654, height: 426, alignItems: 'center', borderRadius: 48, backgroundColor: colors.white },
  clock: { width: 400, height: 248, marginTop: -154 },
  text: { marginTop: 28, fontSize: 36, lineHeight: 52, fontWeight: 'bold', color: colors.text, textAlign: 'center' },
  open: { width: 320, marginTop: 44 },
  close: { width: 64, height: 64 },
})
