/*
 * Binds a phone number to the account, or replaces the bound one, with a single form whose texts,
 * code type and request path come from `forms[step]`. A number in the route params starts at
 * 'prove', which leads on to 'change'; without one the page starts at 'bind'. Submitting sends the
 * encrypted number and code through `useAction`, which hands success to `tell` and `proceed` and
 * failure to `refused`. If the response is lost, `sentPhone` is compared with the number in the
 * store, and a match completes the step just the same.
 */
import mobile from '@lobehub/fluent-emoji-3d/assets/1f4f1.webp'
import { useNavigation } from '@react-navigation/native'
import { delay } from 'es-toolkit/promise/delay'
import ShieldCheck from 'lucide-react-native/icons/shield-check'
import Smartphone from 'lucide-react-native/icons/smartphone'
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { Text, type TextInput, View } from 'react-native'
import { track } from '@/analytics/events'
import { ClearableTextInput } from '@/components/ui/controls/ClearableTextInput'
import { PillButton } from '@/components/ui/controls/PillButton'
import { useSmsCode } from '@/components/ui/controls/SmsCodeButton'
import { LineIcon } from '@/components/ui/LineIcon'
import { MeadowFooter } from '@/components/ui/layout/MeadowFooter'
import { toastRefusal, useAction } from '@/core/actions/useAction'
import { selectPost } from '@/core/api/cache'
import { back, navigationRef, reset, useParams } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { detailOf } from '@/core/session/client'
import { fetchVerifyCode, isUnreadable, sendEncrypted } from '@/core/session/logins'
import { selectUserInfo, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { maskedPhone } from '@/core/utils/format'
import { BindingFrame, card } from '../BindingFrame'
import { CodeInput, largeInput } from '../CodeInput'
import { codeProblem, digits } from '../login/rules'
import { reasonOf } from '../loginFailure'
import { afterRefusal, forms, type Step } from './rules'

/** Returns to the screen that required the binding, by popping this screen and the bindings list. */
function leaveBinding() {
  // With routes index, A, list and this screen, index and A remain. If nothing would remain, the
  // home screen opens instead, so there is a route to show.
  const routes = navigationRef.getRootState()?.routes.slice(0, -2) ?? []
  reset(0, routes.length > 0 ? routes : [{ name: 'index', params: {} }])
}

export default function PhoneBindPage() {
  const navigation = useNavigation()
  const params = useParams('phonebind')
  const boundPhone = params.phone ?? ''
  const [step, setStep] = useState<Step>(boundPhone ? 'prove' : 'bind')
  const [phone, setPhone] = useState(boundPhone)
  const [code, setCode] = useState('')
  const [error, setError] = useState('')
  /** The number that is being bound, until the result is known. */
  const [sentPhone, setSentPhone] = useState('')
  const codeField = useRef<TextInput>(null)
  const sms = useSmsCode(phone)
  const form = forms[step]
  // While proving, the field shows the masked number and can't be edited, but `phone` still holds
  // the full number for the requests.
  const isFixed = step === 'prove'
  const isComplete = phone.length === 11 && code.length === 6

  // The forms are constants, so this tracks one page entry for each change of step, not for each
  // render.
  useEffect(() => track(`进入_${form.page}`), [form])

  const askCode = async () => {
    const problem = codeProblem(phone, true)
    setError(problem ?? '')
    if (problem) return
    track(`点击_${form.page}_获取验证码`)
    codeField.current?.focus()
    try {
      // Proving asks for code type 2, binding and changing for type 1, so a code belongs to the
      // step it was requested in.
      await sms.request(() => fetchVerifyCode(phone, form.codeType))
    } catch (failure) {
      const reason = reasonOf(failure)
      setError(reason)
      track(`点击_${form.page}_获取验证码失败`, { 失败原因: reason })
    }
  }

  // Going on to 'change' leaves the number empty for the new one; going back to 'prove' must pass
  // the bound number, as the field is locked there.
  const begin = (next: Step, number = '') => {
    setStep(next)
    setPhone(number)
    setCode('')
    sms.startAnew()
  }

  /** Navigates after a delay, unless the user has already left. */
  const leaveAfter = async (ms: number, leave: () => void) => {
    await delay(ms)
    if (navigation.isFocused()) leave()
  }

  const tell = () => {
    ToastCustom(form.done, 2000)
    track(`状态_${form.page}_${form.action}成功`)
  }

  const proceed = () => {
    // Cleared first, so that a later match with the store can't complete the same step twice.
    setSentPhone('')
    if (step === 'bind') return leaveAfter(500, params.source === 'userCenter' ? back : leaveBinding)
    begin('change')
    // `step` is still the value from before `begin`, so finishing 'prove' stays on the page and
    // only a finished 'change' leaves it.
    if (step === 'change') leaveAfter(2000, back)
  }

  const refused = (failure: unknown) => {
    // `sentPhone` is kept here and in the next case: the server may have bound the number although
    // no usable answer arrived, and the store can still confirm it.
    if (failure instanceof Error) return toastRefusal(failure)
    if (isUnreadable(failure)) return
    // The server has answered with a refusal, so there is no outcome left to wait for.
    setSentPhone('')
    const refusal = detailOf(failure) ?? {}
    track(`状态_${form.page}_${form.action}失败`, { 失败原因: refusal.code })
    const { text, duration, isLapsed } = afterRefusal(step, refusal)
    ToastCustom(text, duration)
    // A lapsed proof, code 4000083 during 'change', sends the user back to verify the old number.
    if (isLapsed) begin('prove', boundPhone)
  }

  const request = () =>
    sendEncrypted(
      () => {
        track(`点击_${form.page}_${form.press}`)
        // The plain text is the 11-digit number, a comma and the 6-digit code, 18 characters in
        // all.
        return `${phone},${code}`
      },
      (iv, encrypted_phone_code) => selectPost(form.path, { params: { iv, encrypted_phone_code } })(),
    )
  const { run, isBusy } = useAction(request, {
    name: 'phoneBinding',
    ...(!isFixed && { grants: 'account' }),
    onGranted: tell,
    onDone: proceed,
    onRefused: refused,
  })
  const submit = () => {
    if (step !== 'bind') setError('')
    // Not set for 'prove': that number already equals the account's, so the step would count as
    // done even after a failure.
    if (!isFixed) setSentPhone(phone)
    run()
  }

  // After a lost response the account tells that the number was bound.
  const { phone_num } = useAppSelector(selectUserInfo)
  // Waits until the request is over, so the normal callbacks go first. The check for an empty
  // string keeps an account without a number from matching when nothing was sent.
  const isFound = !isBusy && sentPhone !== '' && sentPhone === phone_num
  // An effect event sees the current `step` and `form`, while the effect below depends on
  // `isFound` alone and so runs once per match.
  const find = useEffectEvent(() => {
    tell()
    proceed()
  })
  useEffect(() => {
    if (isFound) find()
  }, [isFound])

  return (
    <BindingFrame title={boundPhone ? '更换手机号' : '绑定手机号'}>
      <View style={[card, s.form]}>
        <Field icon={<LineIcon of={Smartphone} size={hd(40, 60)} color={colors.primary} />}>
          <ClearableTextInput
            placeholder={form.placeholder}
            keyboardType="numeric"
            isInRow
            inputStyle={largeInput}
            editable={!isFixed}
            rightIconShow={!isFixed && phone !== ''}
            value={isFixed ? maskedPhone(phone) : phone}
            onChangeText={(text) => setPhone(digits(text, 11))}
          />
        </Field>
        <Field icon={<LineIcon of={ShieldCheck} size={hd(40, 60)} color={colors.primary} />}>
          <CodeInput
            ref={codeField}
            code={code}
            onChange={setCode}
            sms={sms}
            text="发送验证码"
            color="#FF9446"
            idleColor={GREY}
            onPress={askCode}
          />
        </Field>
      </View>
      <Text accessibilityLiveRegion="polite" style={s.error}>
        {error && `* ${error}`}
      </Text>
      <PillButton
        text={form.button}
        fontSize={hd(34, 44)}
        color={isComplete ? undefined : GREY}
        disabled={!isComplete}
        isBusy={isBusy}
        onPress={submit}
        style={s.button}
      />
      <MeadowFooter object={mobile} minHeight={64} />
    </BindingFrame>
  )
}

const Field = ({ icon, children }: { icon: ReactNode; children: ReactNode }) => (
  <View style={s.row}>
    {icon}
    {children}
  </View>
)

/**
 * Marks the submit button while the input is incomplete and serves as the idle colour of the code
 * button.
 */
const GREY = 'rgba(189, 196, 230, 0.8)'

/**
 * The error line is rendered even when empty; its minimum height limits how far the button moves
 * when a message appears.
 */
const s = sheet({
  form: { paddingHorizontal: hd(32, 48), paddingBottom: 24 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: hd(120, 176),
    borderBottomWidth: 1,
    borderColor: colors.greyPale,
  },
  error: {
    minHeight: 40,
    marginVertical: 20,
    paddingHorizontal: 32,
    fontSize: hd(26, 34),
    lineHeight: hd(40, 48),
    color: colors.attention,
  },
  button: { height: hd(100, 136) },
})
