import lock from '@lobehub/fluent-emoji-3d/assets/1f510.webp'
import { Image } from 'expo-image'
import ChevronRight from 'lucide-react-native/icons/chevron-right'
import Smartphone from 'lucide-react-native/icons/smartphone'
import { type ReactNode, useEffect, useState } from 'react'
import { ActivityIndicator, Pressable, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { useBackHandler } from '@/components/hooks/systemBars'
import { LineIcon } from '@/components/ui/LineIcon'
import { LoadFailure, Spinner } from '@/components/ui/layout/LoadState'
import { MeadowFooter } from '@/components/ui/layout/MeadowFooter'
import { toastRefusal, useAction } from '@/core/actions/useAction'
import { selectDelete, selectPost } from '@/core/api/cache'
import { joined, useFreshQuery } from '@/core/api/useRequest'
import { back, navigate, useParams } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { detailOf, messageOf } from '@/core/session/client'
import { isUnreadable, sendEncrypted } from '@/core/session/logins'
import { storage } from '@/core/storage'
import {
  selectBindNum,
  selectThemeType,
  selectUserInfo,
  setUserPageRed,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'
import { accountRecord, boundLogins, setUserInfoAsync } from '@/core/user/userLoader'
import { maskedPhone } from '@/core/utils/format'
import { authoriseByWeChat, findWeChat } from '@/core/weChat'
import hintIcon from '@/pages/assets/account-bind/e-icon.svg'
import wxbindIcon from '@/pages/assets/account-bind/wxbindIcon.svg'
import weixin from '@/pages/assets/weixin.svg'
import { BindingFrame, card } from '../BindingFrame'
import { restOfLocalDay, shownLogins } from './rules'
import { UnbindConfirmModal } from './UnbindConfirmModal'

async function weChatCode() {
  const { code } = await authoriseByWeChat()
  if (!code) throw new Error('WeChat gave no code')
  return code
}

/** A code is used up by a first attempt that the server can't decrypt, so the second one asks WeChat again. */
function sendWeChatCode(code: string) {
  const codes = [code]
  return sendEncrypted(
    () => codes.pop() ?? weChatCode(),
    (iv, encrypted_code) => selectPost('/user/bind/wx', { params: { iv, encrypted_code } })(),
  )
}

export default function AccountBindPage() {
  const dispatch = useAppDispatch()
  const { source } = useParams('accountbind')
  const bindings = useFreshQuery(boundLogins, { staleTime: 0 })
  const record = useFreshQuery(accountRecord)
  const account = joined({ bindings, record })
  const { phone, nickname } = shownLogins(bindings.data, useAppSelector(selectUserInfo))
  /** What was loaded before the last change of a login. */
  const [earlier, setEarlier] = useState<unknown[]>([])
  const isOutdated = [bindings, record].some(({ data, error }) => error !== null && earlier.includes(data))
  const isKnown = bindings.data !== undefined && !isOutdated
  const bindNum = useAppSelector(selectBindNum)
  const count = isKnown ? bindNum : undefined
  const [isAsking, setIsAsking] = useState(false)

  useEffect(() => {
    track('进入_账号绑定页')
    dispatch(setUserPageRed(false))
    storage.save({ key: 'checkedBind', data: 1, expires: restOfLocalDay(new Date()) })
  }, [dispatch])

  const leave = () => {
    if (count === 0) ToastCustom('账号绑定不成功，将无法继续支付', 2000)
    back()
    return true
  }
  useBackHandler(leave)

  const openPhone = () => {
    navigate('phonebind', { phone, source })
    track('点击_账号绑定页_绑定手机号', { 操作目的: phone ? '更换手机号' : '绑定' })
  }

  // The rows need all of the account. `grants` would reload it without waiting.
  const changes = { grants: 'stars' as const, reload: [() => dispatch(setUserInfoAsync())] }
  const binding = useAction(sendWeChatCode, {
    ...changes,
    onGranted: () => {
      setEarlier([bindings.data, record.data])
      ToastCustom('绑定成功！', 2000)
      track('状态_账号绑定页_绑定微信成功')
    },
    onDone: () => source !== 'userCenter' && back(),
    onRefused: (failure) => {
      if (failure instanceof Error) return toastRefusal(failure)
      if (isUnreadable(failure)) return
      const { code, msg = '' } = detailOf(failure) ?? {}
      track('状态_账号绑定页_绑定微信失败', { 失败原因: msg })
      if (code === 4000069) ToastCustom('当前微信已绑定账号，换个试试吧', 2500)
      else ToastCustom(`绑定失败:${msg}`, 2000)
    },
  })
  const unbinding = useAction(selectDelete('/user/bind/wx', {}), {
    ...changes,
    onEnd: () => setIsAsking(false),
    onGranted: () => {
      setEarlier([bindings.data, record.data])
      ToastCustom('解除绑定成功！', 1500)
    },
    onRefused: (failure) => ToastCustom(`解除绑定失败：${messageOf(failure, '')}`, 2000),
  })

  const bindWeChat = async () => {
    const obstacle = await findWeChat()
    if (obstacle) return ToastCustom(obstacle, 2000)
    // Before `run`, which takes one call at a time: the user may return from WeChat without a result.
    await binding.run(await weChatCode())
  }

  const pressWeChat = () => {
    if (nickname) {
      setIsAsking(true)
      track('触发_微信解绑弹窗')
    } else bindWeChat().catch(() => {})
    track('点击_账号绑定页_绑定微信', { 操作目的: nickname ? '解绑' : '绑定' })
  }

  const keepWeChat = () => {
    setIsAsking(false)
    track('点击_微信解绑弹窗_知道了')
  }

  const unbindWeChat = () => {
    track('点击_微信解绑弹窗_解除绑定')
    if (!count || count < 2) ToastCustom('先绑定其他登录方式，再来解绑吧', 2000)
    else unbinding.run()
  }

  return (
    <BindingFrame
      title="账号绑定"
      onBack={leave}
      dialog={
        <UnbindConfirmModal
          show={isAsking}
          imageSrc={wxbindIcon}
          text="您的微信正处于绑定状态"
          cancelBtnText="解除绑定"
          cancel={unbindWeChat}
          isCancelling={unbinding.isBusy}
          confirmBtnText="知道了"
          confirm={keepWeChat}
        />
      }
    >
      {count === 0 && <Hint />}
      <LoginRow
        name="手机号"
        bound={isKnown ? maskedPhone(phone) : undefined}
        color={colors.primary}
        disabled={!isKnown}
        onPress={openPhone}
      >
        <LineIcon of={Smartphone} size={hd(40, 64)} color={colors.white} />
      </LoginRow>
      <LoginRow
        name="微信"
        bound={isKnown ? nickname : undefined}
        color="#2ABB5B"
        disabled={!isKnown}
        isBusy={binding.isBusy || unbinding.isBusy}
        onPress={pressWeChat}
      >
        <Image source={weixin} style={s.weixin} />
      </LoginRow>
      {isKnown && <MeadowFooter object={lock} minHeight={64} />}
      {!isKnown && (account.isFetching ? <Spinner /> : <LoadFailure onRetry={account.reload} />)}
    </BindingFrame>
  )
}

function Hint() {
  const { styleColor4 } = themeList[useAppSelector(selectThemeType)]
  return (
    <View style={s.hint}>
      <Image source={hintIcon} style={s.hintIcon} />
      <Text style={[s.hintText, styleColor4]}>为了确保您的个人信息不会丢失，请先绑定微信或手机号</Text>
    </View>
  )
}

type LoginRowProps = {
  name: string
  /** The bound number or nickname: empty if there is none, undefined while that is unknown. */
  bound?: string
  color: string
  disabled: boolean
  isBusy?: boolean
  onPress: () => void
  children: ReactNode
}

const LoginRow = ({ name, bound, color, disabled, isBusy = false, onPress, children }: LoginRowProps) => (
  <Pressable
    role="button"
    disabled={disabled || isBusy}
    aria-busy={isBusy}
    onPress={onPress}
    style={({ pressed }) => [card, s.row, pressed && { opacity: 0.8 }]}
  >
    <View style={[s.icon, { backgroundColor: color }]}>{children}</View>
    <Text style={s.name}>{name}</Text>
    <Text numberOfLines={1} style={[s.bound, !bound && s.unbound]}>
      {bound === '' ? '未绑定' : bound}
    </Text>
    {isBusy ? <ActivityIndicator color={colors.primary} /> : <LineIcon of={ChevronRight} size={36} color="#C1C1C1" />}
  </Pressable>
)

const s = sheet({
  hint: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 24 },
  hintIcon: { width: 36, height: 36 },
  hintText: { flexShrink: 1, fontSize: hd(24, 28), lineHeight: 36 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: hd(128, 200),
    marginBottom: hd(24, 32),
    paddingHorizontal: hd(28, 48),
  },
  icon: { width: hd(64, 104), aspectRatio: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 52 },
  weixin: { width: hd(44, 72), aspectRatio: 1 },
  name: { marginLeft: 24, fontSize: hd(32, 40), fontWeight: '600', color: colors.text },
  bound: { flex: 1, marginLeft: 24, marginRight: 8, fontSize: hd(28, 34), textAlign: 'right', color: '#828282' },
  unbound: { color: '#FF9446' },
})
