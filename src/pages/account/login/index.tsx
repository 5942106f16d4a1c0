import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import { useRoute } from '@react-navigation/native'
import { Image } from 'expo-image'
import Tablet from 'lucide-react-native/icons/tablet'
import { useEffect, useRef, useState } from 'react'
import { ScrollView, Text, type TextInput, View } from 'react-native'
import { track } from '@/analytics/events'
import { useSensorsEnterPage, useSensorsPageTime } from '@/analytics/pageHooks'
import { sensorsTrack } from '@/analytics/sensors'
import { useBackHandler } from '@/components/hooks/systemBars'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { ClearableTextInput } from '@/components/ui/controls/ClearableTextInput'
import { PillButton } from '@/components/ui/controls/PillButton'
import { useSmsCode } from '@/components/ui/controls/SmsCodeButton'
import { LineIcon } from '@/components/ui/LineIcon'
import { BusyLayer } from '@/components/ui/layout/BusyLayer'
import { Screen } from '@/components/ui/layout/Screen'
import { Mascot } from '@/components/ui/Mascot'
import { back, redirect, useParams } from '@/core/navigation'
import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'
import { detailOf } from '@/core/session/client'
import { fetchVerifyCode, login } from '@/core/session/logins'
import { loadOr, storage } from '@/core/storage'
import {
  selectForceLogin,
  selectIosFlag,
  setFirstEntryLoginStatus,
  setIsEntryLogined,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { findWeChat } from '@/core/weChat'
import weixin from '@/pages/assets/weixin.svg'
import { deviceInfoApp, isDovrel } from '@/platform/device'
import { os } from '@/platform/os'
import { CodeInput, largeInput } from '../CodeInput'
import { AgreementRow, MoreWays, Way } from '../LoginParts'
import { loginFailed, reasonOf } from '../loginFailure'
import { LoginSuccessFlow } from '../loginSuccess'
import { ToastLogin } from '../toastLogin'
import { weChatLogin } from '../weChatLogin'
import { codeProblem, digits, loginProblem, shownMessage } from './rules'

const page = '验证码登录页'

/** The last phone number that was sent a code in this run, or that logged in earlier. */
let rememberedPhone = ''

/** The login's source, for analytics. */
function useOrigin() {
  const { name } = useRoute()
  const params = useParams('login')
  const { sourcePage, source, triggerMode } = params
  return {
    params,
    source: sourcePage ?? source,
    triggerMode: triggerMode ?? (name === 'login' ? '直接触发' : '切换登录方式触发'),
  }
}

/** On iOS the alternative login methods are hidden during App Review. */
function useMoreWays() {
  const isInAppReview = useAppSelector(selectIosFlag)
  const [isShown, setIsShown] = useState(os !== 'ios')
  useEffect(() => {
    findWeChat().then(
      () => setIsShown(os !== 'ios' || !isInAppReview),
      () => {},
    )
  }, [isInAppReview])
  return isShown
}

export default function LoginPage() {
  const dispatch = useAppDispatch()
  const isForced = useAppSelector(selectForceLogin)
  const hasMoreWays = useMoreWays()
  const { params, source, triggerMode } = useOrigin()

  const [phone, setPhone] = useState(rememberedPhone)
  const [code, setCode] = useState('')
  const [isAgreed, setIsAgreed] = useState(false)
  const codeField = useRef<TextInput>(null)
  // A code can only be requested after agreeing, so tick the checkbox.
  const sms = useSmsCode(phone, () => setIsAgreed(true))
  const [isLoggingIn, runLogin] = useOneAtATime()
  const [isAskingWeChat, runWeChat] = useOneAtATime()
  const canLogIn = phone.length === 11 && code.length === 6 && isAgreed

  useSensorsEnterPage('login_ENTER', { source: source || '点击桌面APP图标' })
  useSensorsPageTime('login_STAY')
  useEffect(() => track(`进入_${page}`, { 来源: source, 触发方式: triggerMode }), [params])
  useBackHandler(() => isForced)
  useEffect(() => {
    dispatch(setIsEntryLogined(true))
    return () => {
      dispatch(setFirstEntryLoginStatus(false))
    }
  }, [])
  useFocusedEffect(() => {
    loadOr('phone', '').then((stored) => {
      if (rememberedPhone || !stored) return
      rememberedPhone = stored
      setPhone((typed) => typed || stored)
    })
  }, [])

  const skip = () => {
    back()
    dispatch(setFirstEntryLoginStatus(false))
    storage.save({ key: 'hasOperated', data: true, expires: null })
  }

  const askCode = async () => {
    const problem = codeProblem(phone, isAgreed)
    if (problem) return ToastLogin(problem)
    codeField.current?.focus()
    sensorsTrack('login_CLICK', { btn_name: '注册登录页_获取验证码' })
    track(`点击_${page}_${sms.isRetry ? '重新获取' : '获取验证码'}`)
    try {
      await sms.request(() => fetchVerifyCode(phone))
      sensorsTrack('verfiycode_get', { status: '成功' })
      rememberedPhone = phone
    } catch (failure) {
      const reason = reasonOf(failure)
      sensorsTrack('verfiycode_get', { status: '失败', fail_code: detailOf(failure)?.code ?? '' })
      if ((failure as { code?: number }).code !== 429) track(`状态_${page}_获取验证码失败`, { 错误信息: reason })
      ToastLogin(shownMessage(reason))
    }
  }

  const logIn = async () => {
    const problem = loginProblem(phone, code)
    if (problem) return ToastLogin(problem)
    track(`点击_${page}_登录按钮`, { 来源: source })
    sensorsTrack('login_CLICK', { btn_name: '注册登录页_登录' })
    const result = await login(phone, code).catch((failure) => {
      const event = `状态_${page}_登陆失败`
      ToastLogin(shownMessage(loginFailed(failure, { title: '验证码登录失败', event, source })))
    })
    if (result) await LoginSuccessFlow(result, { method: 'sms', page, source, phone })
  }

  const submit = () => {
    if (canLogIn && !isAskingWeChat) runLogin(logIn)
  }

  return (
    <Screen header={{ from: '登录', handleBack: skip }} overlay={isAskingWeChat && <BusyLayer label="正在登录" />}>
      <ScrollView
        bounces={false}
        automaticallyAdjustKeyboardInsets
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={s.page}
      >
        <View style={s.form}>
          <Mascot size={hd(168, 460)} style={s.fox} />
          <Text role="heading" style={s.title}>
            欢迎来到Tavrin
          </Text>
          <View style={s.gift}>
            <Image source={gift} style={s.giftIcon} />
            <Text style={s.giftText}>新人登录领199学习资料大礼包</Text>
          </View>
          <ClearableTextInput
            placeholder="请输入手机号"
            keyboardType="numeric"
            style={s.phone}
            inputStyle={[largeInput, s.phoneInput]}
            value={phone}
            onChangeText={(text) => setPhone(digits(text, 11))}
            onSubmitEditing={submit}
          />
          <View style={s.codeRow}>
            <CodeInput
              ref={codeField}
              code={code}
              onChange={setCode}
              onSubmit={submit}
              sms={sms}
              text="获取验证码"
              color={colors.primary}
              onPress={askCode}
            />
          </View>
          <PillButton
            text="登录"
            fontSize={hd(34, 44)}
            color={canLogIn ? undefined : '#C1C6C9'}
            disabled={!canLogIn}
            isBusy={isLoggingIn}
            onPress={submit}
            style={s.enter}
          />
          <AgreementRow isAgreed={isAgreed} onChange={setIsAgreed} />
        </View>
        {hasMoreWays && (
          <MoreWays>
            <Way
              name="微信登录"
              color="#2ABB5B"
              onPress={() => isLoggingIn || runWeChat(() => weChatLogin(isAgreed, { page, source, phone }))}
            >
              <Image source={weixin} style={s.weixin} />
            </Way>
            {isDovrel() && deviceInfoApp._isTablet() && (
              <Way name="设备登录" color={colors.primary} onPress={() => redirect('deviceLogin', { source: page })}>
                <LineIcon of={Tablet} size={hd(48, 66)} color={colors.white} />
              </Way>
            )}
          </MoreWays>
        )}
      </ScrollView>
    </Screen>
  )
}

const FIELD = hd(100, 136)

const s = sheet({
  page: { flexGrow: 1, paddingBottom: 64 },
  form: { alignSelf: 'center', width: hd(654, 1000), gap: hd(32, 44), marginTop: hd(40, 500), marginBottom: 'auto' },
  fox: { position: 'absolute', ...hd({ top: -40, right: 0 }, { top: -500, left: 270 }) },
  title: { fontSize: hd(48, 72), lineHeight: hd(68, 100), fontWeight: '700', color: colors.text },
  gift: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: -16, marginBottom: 32 },
  giftIcon: { width: hd(44, 60), height: hd(44, 60) },
  giftText: { fontSize: hd(28, 38), color: '#B34D00' },
  phone: { width: '100%', height: FIELD },
  phoneInput: { flex: 1 },
  codeRow: {
    alignItems: 'center',
    height: FIELD,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingRight: 24,
    borderRadius: 24,
    backgroundColor: '#F7F9FB',
  },
  enter: { height: hd(100, 136), marginTop: 32 },
  weixin: { width: hd(56, 76), height: hd(56, 76) },
})
