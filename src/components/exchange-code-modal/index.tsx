import { useEffect, useRef, useState } from 'react'
import { Text } from 'react-native'
import { sensorsTrack } from '@/analytics/sensors'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { ClearableTextInput } from '@/components/ui/controls/ClearableTextInput'
import { PillButton } from '@/components/ui/controls/PillButton'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { homeApi } from '@/core/api'
import { ToastCustom } from '@/core/ports/toast'
import { messageOf } from '@/core/session/client'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { store } from '@/core/store'
import { colors } from '@/core/style/colors'
import { DEVICE_HEIGHT } from '@/core/style/deviceMetrics'
import { sheet } from '@/core/style/sheet'
import { setUserInfoAsync } from '@/core/user/userLoader'
import { textOf } from '@/core/utils/safe'
import { gradient } from '@/platform/gradient'

const CODE_LENGTH = 16
const FAILED = '兑换失败，发生错误，请稍后重试'

/** Sends the code and toasts the outcome. True when it was redeemed. */
async function redeem(code: string) {
  const session = currentSession()
  const result = await homeApi.postDYexchangeCode({ code }).catch((failure) => {
    // Only a response with a success status carries a message that is meant for the user.
    if (isCurrent(session)) ToastCustom(failure?.detail ? messageOf(failure, FAILED) : FAILED, 1500)
  })
  if (result === undefined || !isCurrent(session)) return false

  if (result?.code === 0) {
    ToastCustom(`兑换成功${textOf(result.product_name)}`, 2000)
  } else if (result?.code === 1) {
    ToastCustom('兑换成功', 2500, { position: DEVICE_HEIGHT * 0.4 })
    ToastCustom(`重复课程已兑换成${textOf(result.msg)}Tavrin币`, 2500, { position: DEVICE_HEIGHT * 0.46, delay: 500 })
    store.dispatch(setUserInfoAsync())
  } else {
    ToastCustom(textOf(result?.msg) || FAILED, 2000)
    return false
  }
  sensorsTrack('change_course_SUCCESS', { dy_goods_id: textOf(result.product_id) })
  return true
}

type Props = { isShow: boolean; backFn: () => void }

/** Redeems an online shop's code for a course, or for coins when the user has the course already. */
export const ExchangeCodeModal = ({ isShow, backFn }: Props) => (
  <DialogCard
    isVisible={isShow}
    title="使用兑换码"
    hint="点击空白区域返回"
    onBackdropPress={backFn}
    style={[s.card, gradient('#D6EEFF, #FFFFFF 27%')]}
  >
    <CodeForm onRedeemed={backFn} />
  </DialogCard>
)

/** Mounted anew at each opening, with an empty field. */
function CodeForm({ onRedeemed }: { onRedeemed: () => void }) {
  const [code, setCode] = useState('')
  const [isBusy, run] = useOneAtATime()
  const isOpen = useRef(true)
  useEffect(() => {
    isOpen.current = true
    return () => {
      isOpen.current = false
    }
  }, [])

  const submit = async () => {
    if (code.length !== CODE_LENGTH) ToastCustom('兑换码必须为16位', 1500)
    else if ((await redeem(code)) && isOpen.current) onRedeemed()
  }

  return (
    <>
      <ClearableTextInput
        value={code}
        onChangeText={setCode}
        maxLength={CODE_LENGTH}
        autoCapitalize="none"
        autoCorrect={false}
        rightIconShow={false}
        placeholder="请输入16位兑换码，区分大小写。"
        placeholderTextColor={colors.textHint}
        style={s.field}
        inputStyle={s.input}
      />
      <Text style={s.note}>
        <Text style={s.attention}>已解锁课程</Text>会兑换成Tavrin币
      </Text>
      <PillButton text="兑换" fontSize={32} isBusy={isBusy} onPress={() => run(submit)} style={s.button} />
    </>
  )
}

const s = sheet({
  card: { width: 656, marginTop: -180, paddingHorizontal: 44, paddingBottom: 40 },
  field: { width: 568, height: 112, marginTop: 32, paddingRight: 24, borderRadius: 32, backgroundColor: '#F1F4F8' },
  input: { width: '100%', height: 112, fontSize: 28, textAlign: 'center' },
  note: { marginTop: 24, fontSize: 28, color: colors.textSecondary },
  attention: { color: colors.attention },
  button: { width: 240, marginTop: 24, borderRadius: 32 },
})
