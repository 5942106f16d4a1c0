/*
 * Lets the user type a membership code and submit it, with the steps for getting a code below. The
 * typed text and the last error are local state, while useCodeAction wraps the request and reports
 * back through callbacks. A granted code leads to a toast. A refusal is shown in the line under
 * the input if it has a message, and goes to toastRefusal if not.
 */
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import { Image } from 'expo-image'
import { useState } from 'react'
import { ScrollView, StyleSheet, Text, TextInput, View } from 'react-native'
import { onEventWithAttributes } from '@/analytics/events'
import { PillButton } from '@/components/ui/controls/PillButton'
import { Screen } from '@/components/ui/layout/Screen'
import { toastRefusal } from '@/core/actions/useAction'
import { useCodeAction } from '@/core/actions/useCodeAction'
import { vipApi } from '@/core/api'
import { ToastCustom } from '@/core/ports/toast'
import { detailOf, messageOf } from '@/core/session/client'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import night from '@/pages/assets/testReport.svg'

/**
 * Both outcomes share one event: status is 'success' for a granted code and the refusal's message
 * otherwise.
 */
const report = (status?: string) => onEventWithAttributes('9101', '兑换码兑换', { status })

/** Redeems a membership code. */
export default function RedeemCodePage() {
  const [code, setCode] = useState('')
  const [error, setError] = useState('')
  const redeem = useCodeAction((redeem_code) => vipApi.redeemCodeVip({ redeem_code }), {
    name: 'membershipCode',
    effect: '会员天数已经加上',
    // Removes the message of the previous attempt. It has to come before onRefused, since running
    // after it would wipe the message just set.
    onEnd: () => setError(''),
    onGranted: () => {
      report('success')
      ToastCustom('兑换成功', 2000)
    },
    onRefused: (failure) => {
      // The empty fallback lets the lines below tell a refusal with its own text from one without.
      const message = messageOf(failure, '')
      // Reported just when the failure carries a detail; an empty message then goes out as
      // undefined, not as ''. Reporting and display are separate: a failure with a message but no
      // detail is shown without being reported.
      if (detailOf(failure)) report(message || undefined)
      if (message) setError(message)
      else toastRefusal(failure)
    },
  })

  // With 'handled', a tap on the submit button while the keyboard is open reaches the button at
  // once and is not spent on closing the keyboard. Capitalisation and correction are off in the
  // input so that the code stays exactly as typed.
  return (
    <Screen
      tone="dark"
      header={{}}
      backdrop={<Image source={night} contentPosition="top" style={StyleSheet.absoluteFill} />}
    >
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={s.content}>
        <Text role="heading" style={s.title}>
          限时活动
        </Text>
        <TextInput
          placeholder="输入兑换码"
          placeholderTextColor="#DDE3FF"
          autoCapitalize="none"
          autoCorrect={false}
          value={code}
          onChangeText={setCode}
          style={s.input}
        />
        <View style={s.errorLine}>
          {error !== '' && (
            <Text role="alert" style={s.error}>
              {error}
            </Text>
          )}
        </View>
        <PillButton text="提交" isBusy={redeem.isBusy} onPress={() => redeem.run(code)} style={s.submit} />
        <View style={s.steps}>
          <Text style={s.step}>
            1.微信搜索公众号 <Text style={s.strong}>Tavrin</Text>
          </Text>
          <Text style={s.step}>
            2.关注回复 <Text style={s.strong}>"会员"</Text>
          </Text>
          <Text style={s.step}>
            3.即可获得 <Text style={s.strong}>30天初级会员</Text>兑换码
          </Text>
          <Text style={s.note}>说明：60天及90天会员兑换码将在后续活动发放，请留意Tavrin公告。</Text>
        </View>
        <Image source={gift} style={s.gift} />
      </ScrollView>
    </Screen>
  )
}

/**
 * Shared by the input, the error line's limit and the panel of steps, so their edges line up.
 */
const WIDTH = hd(686, 900)

/**
 * The error line keeps a height of 80 even when empty, so the button does not jump when a short
 * message appears. The last two digits of the steps' background are its opacity: hex 55 is 85 of
 * 255, a third, which lets the night picture show through.
 */
const s = sheet({
  content: { alignItems: 'center', paddingVertical: hd(48, 200) },
  title: { fontSize: hd(56, 72), fontWeight: 'bold', color: colors.white },
  input: {
    width: WIDTH,
    height: 96,
    marginTop: 48,
    paddingHorizontal: 40,
    borderWidth: 2,
    borderRadius: 48,
    borderColor: '#DDE3FF',
    fontSize: 32,
    color: colors.white,
  },
  errorLine: { justifyContent: 'center', maxWidth: WIDTH, minHeight: 80 },
  error: {
    overflow: 'hidden',
    paddingVertical: 6,
    paddingHorizontal: 24,
    borderRadius: 24,
    backgroundColor: colors.rosePale,
    fontSize: 24,
    color: colors.redDeep,
  },
  submit: { width: 320 },
  steps: { gap: 16, width: WIDTH, marginTop: 48, padding: 40, borderRadius: 40, backgroundColor: '#1B183B55' },
  step: { fontSize: 30, lineHeight: 44, color: colors.white },
  strong: { fontWeight: 'bold', color: '#9DF5C4' },
  note: { fontSize: 24, lineHeight: 38, color: '#DDE3FF' },
  gift: { width: hd(220, 360), height: hd(220, 360), marginTop: hd(48, 100) },
})
