import { Image } from 'expo-image'
import { useState } from 'react'
import { ScrollView, Text, TextInput, View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { PillButton } from '@/components/ui/controls/PillButton'
import { Screen } from '@/components/ui/layout/Screen'
import { toastRefusal, useAction } from '@/core/actions/useAction'
import { unsubscribeApi } from '@/core/api'
import { useBack } from '@/core/navigation'
import { selectUserDeleteAccount, setUserDeleteAccount, store, useAppDispatch, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import warning from '@/pages/assets/deleteAccount/alert-triangle.svg'
import finish from '@/pages/assets/deleteAccount/finish.svg'

const DECLARATION = '我已了解风险并确定注销Tavrin账户'

/**
 * Requests account deletion. The request is reviewed later, so nothing is deleted here and the user stays logged in.
 */
export default function DeleteAccountPage() {
  const isRequested = useAppSelector(selectUserDeleteAccount)
  const [isWarned, setIsWarned] = useState(false)
  const { bottom } = useScreenInsets()
  return (
    <Screen
      edges={['top']}
      header={{
        title: '注销账号',
        isCenter: true,
        isTheme: false,
        textColor: colors.text,
        leftBtnBg: s.plain,
        leftBtnColor: colors.text,
      }}
    >
      <ScrollView
        automaticallyAdjustKeyboardInsets
        keyboardShouldPersistTaps="handled"
        style={s.body}
        contentContainerStyle={[s.content, { paddingBottom: bottom }]}
      >
        {!isRequested && !isWarned && <Warning onContinue={() => setIsWarned(true)} />}
        {!isRequested && isWarned && <Form />}
        {isRequested && <Requested />}
      </ScrollView>
    </Screen>
  )
}

const Warning = ({ onContinue }: { onContinue: () => void }) => (
  <View style={s.message}>
    <Image source={warning} style={s.warning} />
    <Text role="heading" style={s.title}>
      无法登录，关系解绑
    </Text>
    <Text style={s.text}>一旦注销，你将无法使用该账号登录Tavrin小程序、TavrinAPP等相关服务平台。</Text>
    <Text role="heading" style={s.title}>
      信息抹除，无法恢复
    </Text>
    <Text style={s.text}>
      注销后将永久抹除Tavrin小程序、TavrinAPP等相关平台所有信息，包括但不限于已订阅功能、星光值、优惠券、学习记录等。
    </Text>
    <PillButton text="申请注销" onPress={onContinue} style={s.button} />
  </View>
)

/** Whether the server has the request. The review may not show it at once, so here it is only turned on. */
async function loadState() {
  const { flag } = await unsubscribeApi.getAuthUnsubscribe()
  if (flag === 1) store.dispatch(setUserDeleteAccount(true))
}

function Form() {
  const dispatch = useAppDispatch()
  const [reason, setReason] = useState('')
  const [declaration, setDeclaration] = useState('')
  const hasDeclared = declaration === DECLARATION
  const request = useAction(unsubscribeApi.postAuthUnsubscribe, {
    reload: [loadState],
    onGranted: () => dispatch(setUserDeleteAccount(true)),
    onRefused: (failure) => toastRefusal(failure, '提交失败,请稍后重试'),
  })

  return (
    <View style={s.sheet}>
      <Text role="heading" style={s.question}>
        请填写注销Tavrin账号的原因
      </Text>
      <TextInput
        aria-label="注销原因"
        multiline
        maxLength={200}
        allowFontScaling={false}
        placeholder="（非必填，字数少于200字）"
        placeholderTextColor={colors.textHint}
        value={reason}
        onChangeText={setReason}
        style={[s.field, s.reason]}
      />
      <Text role="heading" style={s.question}>
        请输入内容以确认注销声明
      </Text>
      <Text selectable style={s.declaration}>
        {DECLARATION}
      </Text>
      <TextInput aria-label="注销声明" value={declaration} onChangeText={setDeclaration} style={s.field} />
      <PillButton
        text="提交申请"
        color={hasDeclared ? '#00A3FF' : '#CCCCCC'}
        disabled={!hasDeclared}
        isBusy={request.isBusy}
        // The server wants a reason, even a blank one.
        onPress={() => request.run({ unsubscribe_reason: reason || ' ', declare: DECLARATION })}
        style={s.button}
      />
    </View>
  )
}

function Requested() {
  const back = useBack()
  return (
    <View style={s.message}>
      <Image source={finish} style={s.finish} />
      <Text role="heading" style={s.title}>
        您已申请账号注销
      </Text>
      <Text style={s.text}>请耐心等待审核，一个工作日内处理完成</Text>
      <PillButton text="返回" onPress={back} style={s.button} />
    </View>
  )
}

const s = sheet({
  plain: { backgroundColor: 'transparent' },
  body: { backgroundColor: '#F5F5F5' },
  content: { flexGrow: 1 },
  message: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: 64,
    paddingBottom: hd(200, 280),
    paddingHorizontal: hd(SIDE_SPACE, 240),
  },
  warning: { width: hd(200, 360), height: hd(180, 324), marginBottom: 16 },
  finish: { width: hd(200, 360), height: hd(200, 360), marginBottom: 16 },
  title: {
    marginTop: hd(40, 72),
    fontSize: hd(34, 46),
    lineHeight: hd(48, 64),
    fontWeight: 'bold',
    color: colors.text,
  },
  text: {
    marginTop: 12,
    fontSize: hd(28, 34),
    lineHeight: hd(44, 56),
    textAlign: 'center',
    color: colors.textSecondary,
  },
  sheet: {
    flexGrow: 1,
    marginTop: 24,
    paddingTop: 48,
    paddingBottom: 64,
    paddingHorizontal: SIDE_SPACE,
    borderTopLeftRadius: 40,
    borderTopRightRadius: 40,
    backgroundColor: colors.white,
  },
  question: { fontSize: 32, lineHeight: 44, fontWeight: 'bold', color: colors.text },
  field: {
    height: 100,
    marginTop: 24,
    paddingHorizontal: 24,
    borderRadius: 24,
    backgroundColor: '#F7F9FB',
    fontSize: hd(30, 26),
    color: colors.text,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  reason: { height: 240, marginBottom: 48, paddingVertical: 24, textAlignVertical: 'top' },
  declaration: { marginTop: 12, fontSize: hd(28, 26), lineHeight: 44, color: '#BBBBBB' },
  button: { alignSelf: 'stretch', height: 100, marginTop: 80 },
})
