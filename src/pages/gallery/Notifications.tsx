/*
 * Shows two switches and the prompt that asks for notification permission. The reminder switch
 * opens the prompt when it reports a lack of permission, and the button opens it directly. The
 * second switch gets no such handler and shows custom sizes and colours instead.
 */
import { useState } from 'react'
import { Text, View } from 'react-native'
import { RequestNotificationPermition } from '@/components/requestNotificationPermition'
import { ToggleSwitch } from '@/components/ui/controls/ToggleSwitch'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { Buttons } from './Buttons'

/** Set `phone.notifications = 'denied'` and reopen this page: the reminder switch stays off and prompts. */
export function Notifications() {
  // Starts as true, so the switch has to reconcile a wish to be reminded with the phone's own
  // setting as soon as it appears.
  const [isReminded, setIsReminded] = useState(true)
  const [isPlain, setIsPlain] = useState(false)
  // Shared by the switch and the button, so there is one prompt, and its `hideFn` closes it
  // whichever of them opened it.
  const [isAsking, setIsAsking] = useState(false)

  return (
    <View style={s.column}>
      <View style={s.row}>
        <Text style={s.label}>签到提醒</Text>
        <ToggleSwitch
          aria-label="签到提醒"
          checked={isReminded}
          onValueChange={setIsReminded}
          onNoPermisson={() => setIsAsking(true)}
        />
      </View>
      <View style={s.row}>
        <Text style={s.label}>普通开关</Text>
        <ToggleSwitch
          aria-label="普通开关"
          firstChangeAlway
          checked={isPlain}
          onValueChange={setIsPlain}
          width={scaleSize(110)}
          height={scaleSize(48)}
          background={colors.primary}
          falseBackground="#E4E9EE"
          falseBordercolor="#B8C2CC"
        />
      </View>
      <Buttons names={['开启消息通知']} onPress={() => setIsAsking(true)} />
      <RequestNotificationPermition show={isAsking} hideFn={() => setIsAsking(false)} />
    </View>
  )
}

const s = sheet({
  column: { gap: 32 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 32 },
  label: { fontSize: 30, color: colors.text },
})
