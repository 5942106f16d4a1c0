import CircleX from 'lucide-react-native/icons/circle-x'
import { useEffect, useRef, useState } from 'react'
import { KeyboardAvoidingView, Pressable, Text, View } from 'react-native'
import { onEventWithAttributes } from '@/analytics/events'
import { useBriefly } from '@/components/hooks/useBriefly'
import { ClearableTextInput } from '@/components/ui/controls/ClearableTextInput'
import { PillButton } from '@/components/ui/controls/PillButton'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { LineIcon } from '@/components/ui/LineIcon'
import { toastRefusal, useAction } from '@/core/actions/useAction'
import { userApi } from '@/core/api'
import { detailCode } from '@/core/session/client'
import { selectIsLogin, selectUserInfo, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { completeTask } from '@/core/user/completeTask'
import { refreshAccount } from '@/core/user/userLoader'
import { textOf } from '@/core/utils/safe'

type Props = {
  isShow: boolean
  /** The current name, which the field shows until the user types. */
  text: string
  hide: () => void
  cancel: () => void
  /** Called on every press of "确定", even if validation or saving fails. */
  confirm: () => void
}

const LONGEST = 6
const TOO_LONG = '* 昵称长度不能超过六位哦！'
const FORBIDDEN_WORD = 4000044

/**
 * Whether the field takes this text. Only the letters of an unfinished pinyin composition, which are longer than the
 * final name, may make it longer than allowed.
 */
const isAccepted = (next: string, previous: string) =>
  next.length <= Math.max(LONGEST, previous.length) || /[a-z]/i.test(next)

export function NicknameModal({ isShow, ...props }: Props) {
  const { user_nickname } = useAppSelector(selectUserInfo)
  /** The names that were sent, until they have counted. */
  const sentNames = useRef(new Set<string>())
  const count = (name: string) => {
    if (sentNames.current.delete(name.trim())) completeTask('nicknameChanged')
  }
  // The response of the save may be lost. Then the account tells.
  useEffect(() => count(textOf(user_nickname)), [user_nickname])

  return (
    <ModalFrame isVisible={isShow} onFail={props.hide}>
      <NicknameCard {...props} onSend={(name) => sentNames.current.add(name.trim())} onSaved={count} />
    </ModalFrame>
  )
}

type CardProps = Omit<Props, 'isShow'> & { onSend: (name: string) => void; onSaved: (name: string) => void }

function NicknameCard({ text, hide, cancel, confirm, onSend, onSaved }: CardProps) {
  const isLogin = useAppSelector(selectIsLogin)
  const { user_avatar } = useAppSelector(selectUserInfo)
  const [typed, setTyped] = useState<string>()
  const name = typed ?? text
  const [error, setError] = useState('')
  const [hasFailed, showFailure] = useBriefly<true>(2000)

  const type = (next: string) => {
    if (isAccepted(next, name)) setTyped(next)
    setError(next.length > LONGEST ? TOO_LONG : '')
  }
  const clear = () => {
    setTyped('')
    if (error === TOO_LONG) setError('')
  }

  const { run, isBusy } = useAction((user_nickname: string) => userApi.updateUserInfo({ user_nickname, user_avatar }), {
    reload: [refreshAccount],
    onGranted: (_, saved) => {
      onEventWithAttributes('8101', '修改昵称确定', { status: 'success' })
      onSaved(saved)
    },
    onDone: hide,
    onRefused: (failure) => {
      if (detailCode(failure) !== FORBIDDEN_WORD) return toastRefusal(failure)
      setError('不能含有敏感词汇')
      showFailure(true)
    },
  })

  const save = () => {
    if (name === '') return setError('* 昵称不能为空哦！')
    if (name.length > LONGEST) return setError(TOO_LONG)
    if (!isLogin) return setError('* 请登录后再来修改昵称吧！')
    setError('')
    onSend(name)
    run(name)
  }

  return (
    // On a small phone the keyboard would cover the buttons.
    <KeyboardAvoidingView behavior="position">
      <View style={s.card}>
        <Text role="heading" style={s.title}>
          昵称修改
        </Text>
        <View style={s.field}>
          <ClearableTextInput
            value={name}
            onChangeText={type}
            placeholder="请输入要修改的昵称"
            rightIconShow={false}
            isInRow
          />
          <Pressable role="button" aria-label="清除" onPress={clear} style={s.clear}>
            <LineIcon of={CircleX} size={hd(36, 28)} color="#C1C7C9" />
          </Pressable>
        </View>
        <Text role="alert" accessibilityLiveRegion="polite" style={s.error}>
          {error}
        </Text>
        <View style={s.buttons}>
          <PillButton
            text="取消"
            kind="outlined"
            onPress={() => {
              hide()
              cancel()
            }}
            style={s.button}
          />
          <PillButton
            text="确定"
            isBusy={isBusy}
            onPress={() => {
              save()
              confirm()
            }}
            style={s.button}
          />
        </View>
      </View>
      {hasFailed && (
        <View role="alert" aria-live="polite" style={s.flash}>
          <Text style={s.flashText}>保存失败</Text>
        </View>
      )}
    </KeyboardAvoidingView>
  )
}

const s = sheet({
  card: { width: 622, padding: 48, borderRadius: 40, backgroundColor: colors.white },
  title: { fontSize: 36, lineHeight: 52, fontWeight: 'bold', color: colors.text, textAlign: 'center' },
  field: { flexDirection: 'row', marginTop: 40, borderRadius: 24, backgroundColor: '#F7F9FB' },
  clear: { width: 80, alignItems: 'center', justifyContent: 'center' },
  error: { minHeight: 40, marginTop: 12, fontSize: 24, lineHeight: 40, color: colors.attention },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 20 },
  button: { width: 248, height: 88 },
  flash: {
    position: 'absolute',
    top: '100%',
    alignSelf: 'center',
    marginTop: 24,
    paddingVertical: 12,
    paddingHorizontal: 28,
    borderRadius: 12,
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  flashText: { fontSize: 26, color: colors.white },
})
