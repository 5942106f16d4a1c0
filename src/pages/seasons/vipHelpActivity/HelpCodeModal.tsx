import { type ReactNode, useState } from 'react'
import { Keyboard, Pressable, StyleSheet, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { sensorsTrack } from '@/analytics/sensors'
import { BACKDROP_HINT } from '@/components/rewards/looks'
import { ClearableTextInput } from '@/components/ui/controls/ClearableTextInput'
import { PillButton } from '@/components/ui/controls/PillButton'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { toastRefusal, useAction } from '@/core/actions/useAction'
import { starMallApi } from '@/core/api'
import { ToastCustom } from '@/core/ports/toast'
import { selectUserInfo, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

type Props = {
  isShow: boolean
  onBackdrop: () => void
  /** Assists left this month. While it is unknown, the server decides. */
  assistNums: number | undefined
  /** Reloads the counts after an assist. */
  successFn: () => Promise<boolean>
  /** False while the account lacks the stars that assisting requires. */
  limitStatus: boolean
}

/** Takes a friend's code and assists that friend. */
export function HelpCodeModal({ isShow, onBackdrop, assistNums, successFn, limitStatus }: Props) {
  const { user_id } = useAppSelector(selectUserInfo)
  const { run, isBusy, isSending } = useAction((code: string) => starMallApi.putExchangeRights(code), {
    name: 'assist',
    reload: [successFn],
    choice: isShow,
    onGranted: (_, code) => {
      ToastCustom('助力成功', 2000)
      sensorsTrack('help_success', { invite_code: code })
      track('助力成功', { 助力用户id: user_id, 助力码: code })
    },
    onDone: onBackdrop,
    onRefused: (failure) => toastRefusal(failure, '助力失败'),
  })

  const send = (code: string) => {
    Keyboard.dismiss()
    if (code === '') ToastCustom('请填写助力码', 2000)
    else if (assistNums !== undefined && assistNums <= 0) ToastCustom('您本月的助力次数已达上限', 2000)
    else run(code)
  }

  return (
    <DialogCard
      isVisible={isShow}
      isSending={isSending}
      onBackdropPress={onBackdrop}
      title="我的助力"
      hint={BACKDROP_HINT}
      style={[s.card, gradient('#FFEABB, #FFFFFF 30%')]}
    >
      <CodeForm isBusy={isBusy} onSend={send}>
        <View style={s.notes}>
          <Text style={s.note}>
            您本月还可助力:<Text style={[s.count, !limitStatus && s.red]}>{assistNums ?? '--'}</Text>次
          </Text>
          <Text style={s.note}>
            累计获得<Text style={s.red}>500星光值</Text>(完成新手任务)的账号才能助力
          </Text>
        </View>
      </CodeForm>
    </DialogCard>
  )
}

type FormProps = { isBusy: boolean; onSend: (code: string) => void; children: ReactNode }

/** Mounted anew at each opening, with an empty field. */
function CodeForm({ isBusy, onSend, children }: FormProps) {
  const [code, setCode] = useState('')
  return (
    <>
      <Pressable aria-hidden onPress={() => Keyboard.dismiss()} style={StyleSheet.absoluteFill} />
      <ClearableTextInput
        value={code}
        onChangeText={setCode}
        placeholder="请输入好友的助力码"
        placeholderTextColor="#999999"
        rightIconShow={false}
        style={s.field}
        inputStyle={s.input}
      />
      {children}
      <PillButton text="确认" color="#FF7315" isBusy={isBusy} onPress={() => onSend(code)} style={s.button} />
    </>
  )
}

const s = sheet({
  card: { justifyContent: 'space-between', width: 656, height: 488, padding: 36 },
  field: { width: 554, height: 112, backgroundColor: colors.greyPale },
  input: { width: '100%', fontSize: 34, textAlign: 'center' },
  notes: { alignItems: 'center', pointerEvents: 'none' },
  note: { fontSize: 24, lineHeight: 40, color: '#595959' },
  count: { fontWeight: 'bold' },
  red: { color: '#ff5252' },
  button: { width: 554 },
})
