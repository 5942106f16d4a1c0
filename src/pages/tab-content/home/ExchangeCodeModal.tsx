import { useState } from 'react'
import { Text } from 'react-native'
import { sensorsTrack } from '@/analytics/sensors'
import { ClearableTextInput } from '@/components/ui/controls/ClearableTextInput'
import { PillButton } from '@/components/ui/controls/PillButton'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { useCodeAction } from '@/core/actions/useCodeAction'
import { courseCatalogueApi, homeApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { ToastCustom } from '@/core/ports/toast'
import { messageOf } from '@/core/session/client'
import { colors } from '@/core/style/colors'
import { DEVICE_HEIGHT } from '@/core/style/deviceMetrics'
import { sheet } from '@/core/style/sheet'
import { textOf } from '@/core/utils/safe'
import { gradient } from '@/platform/gradient'

const CODE_LENGTH = 16
const FAILED = '兑换失败，发生错误，请稍后重试'

type Redeemed = Awaited<ReturnType<typeof homeApi.postDYexchangeCode>>

/** Codes 0 and 1 redeem. Any other refuses, with its reason in the body of a successful response. */
const redeem = (code: string) =>
  homeApi.postDYexchangeCode({ code }).then((answer) => {
    if (answer?.code === 0 || answer?.code === 1) return answer
    return Promise.reject({ detail: answer?.code === undefined ? undefined : { msg: textOf(answer.msg) } })
  })

function tell({ code, product_name, product_id, msg }: Redeemed) {
  sensorsTrack('change_course_SUCCESS', { dy_goods_id: textOf(product_id) })
  if (code === 0) return ToastCustom(`兑换成功${textOf(product_name)}`, 2000)
  ToastCustom('兑换成功', 2500, { position: DEVICE_HEIGHT * 0.4 })
  ToastCustom(`重复课程已兑换成${textOf(msg)}Tavrin币`, 2500, { position: DEVICE_HEIGHT * 0.46, delay: 500 })
}

/** Only a response with a success status carries a message that is meant for the user. */
function tellRefusal(failure: unknown) {
  if (Object(failure).detail) ToastCustom(messageOf(failure, FAILED), 2000)
  else ToastCustom(FAILED, 1500)
}

type Props = { isShow: boolean; backFn: () => void }

/**
 * Redeems an online shop's code for a course, or for coins when the user has the course already. Mount it only while it
 * shows: each opening begins with an empty field.
 */
export function ExchangeCodeModal({ isShow, backFn }: Props) {
  const [code, setCode] = useState('')
  const { run, isBusy, isSending } = useCodeAction(redeem, {
    name: 'courseCode',
    effect: '课程在“我的课程”里',
    reload: [() => refetch(courseCatalogueApi.getBoughtCourseList)],
    onGranted: tell,
    onDone: backFn,
    onRefused: tellRefusal,
  })

  const submit = () => {
    if (code.length !== CODE_LENGTH) return ToastCustom('兑换码必须为16位', 1500)
    run(code)
  }

  return (
    <DialogCard
      isVisible={isShow}
      isSending={isSending}
      title="使用兑换码"
      hint="点击空白区域返回"
      onBackdropPress={backFn}
      style={[s.card, gradient('#D6EEFF, #FFFFFF 27%')]}
    >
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
      <PillButton text="兑换" fontSize={32} isBusy={isBusy} onPress={submit} style={s.button} />
    </DialogCard>
  )
}

const s = sheet({
  card: { width: 656, marginTop: -180, paddingHorizontal: 44, paddingBottom: 40 },
  field: {
    width: 568,
    height: 112,
    marginTop: 32,
    paddingRight: 24,
    borderRadius: 32,
    backgroundColor: colors.greyPale,
  },
  input: { width: '100%', height: 112, fontSize: 28, textAlign: 'center' },
  note: { marginTop: 24, fontSize: 28, color: colors.textSecondary },
  attention: { color: colors.attention },
  button: { width: 240, marginTop: 24, borderRadius: 32 },
})
