import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { RequestNotificationPermition } from '@/components/requestNotificationPermition'
import { ToggleSwitch } from '@/components/ToggleSwitch'
import { LEFT_SPACE, scaleSize } from '@/core/scaling'
import { sheet } from '@/core/sheet'

/** `phone.notifications = 'denied'`, then open this page again: the reminder stays off and asks. */
export function Notifications() {
  const [isReminded, setIsReminded] = useState(true)
  const [isPlain, setIsPlain] = useState(false)
  const [isAsking, setIsAsking] = useState(false)

  return (
    <View style={[s.column, { paddingHorizontal: LEFT_SPACE }]}>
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
          background="#00A2FF"
          falseBackground="#E4E9EE"
          falseBordercolor="#B8C2CC"
        />
      </View>
      <Pressable role="button" onPress={() => setIsAsking(true)}>
        <Text style={s.link}>开启消息通知</Text>
      </Pressable>
      <RequestNotificationPermition show={isAsking} hideFn={() => setIsAsking(false)} />
    </View>
  )
}

const s = sheet({
  column: { gap: 32 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  label: { fontSize: 30, color: '#333333' },
  link: { fontSize: 30, color: '#00A2FF' },
})
