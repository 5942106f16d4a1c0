import { Image } from 'expo-image'
import RefreshCw from 'lucide-react-native/icons/refresh-cw'
import Smartphone from 'lucide-react-native/icons/smartphone'
import { useEffect, useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { useSensorsEnterPage, useSensorsPageTime } from '@/analytics/pageHooks'
import { useBackHandler } from '@/components/hooks/systemBars'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { PillButton } from '@/components/ui/controls/PillButton'
import { LineIcon } from '@/components/ui/LineIcon'
import { BusyLayer } from '@/components/ui/layout/BusyLayer'
import { CloudySky } from '@/components/ui/layout/CloudySky'
import { Screen } from '@/components/ui/layout/Screen'
import { ServerImage } from '@/components/ui/ServerImage'
import { redirect, useParams } from '@/core/navigation'
import { deviceIdLogin } from '@/core/session/logins'
import { loadOr } from '@/core/storage'
import { selectDeviceId, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { randomUserName } from '@/core/user/nicknames'
import frame from '@/pages/assets/avatar-border-putong.svg'
import defaultAvatar from '@/pages/assets/device-login/avatar-0803.webp'
import weixin from '@/pages/assets/weixin.svg'
import { AgreementRow, MoreWays, Way } from './LoginParts'
import { loginFailed } from './loginFailure'
import { LoginSuccessFlow } from './loginSuccess'
import { AGREE_FIRST, ToastLogin } from './toastLogin'
import { weChatLogin } from './weChatLogin'

const page = '设备ID登录页'

const stay = () => true

/** One-tap login on the maker's tablets, as the previous user or under a new name. */
export default function DeviceLoginPage() {
  const deviceId = useAppSelector(selectDeviceId)
  const params = useParams('deviceLogin')
  const source = params.sourcePage ?? params.source
  const [isAgreed, setIsAgreed] = useState(false)
  const [name, setName] = useState(randomUserName)
  const [storedName, setStoredName] = useState('')
  const [avatar, setAvatar] = useState('')
  const [isBusy, run] = useOneAtATime()

  useSensorsEnterPage('login_ENTER')
  useSensorsPageTime('login_STAY')
  useBackHandler(stay)
  useEffect(() => {
    loadOr<string | undefined>('userName', undefined).then((stored) => {
      if (stored === undefined) return
      setStoredName(stored)
      setName(stored)
    })
    loadOr('userAvatar', '').then(setAvatar)
  }, [])

  const start = async () => {
    track(`点击_${page}_设备ID登录`, { 来源: source })
    if (!isAgreed) return ToastLogin(AGREE_FIRST)
    const result = await deviceIdLogin(deviceId).catch((failure) => {
      ToastLogin(`授权失败：${loginFailed(failure, { title: '设备ID登录失败', source })}`)
    })
    if (result) await LoginSuccessFlow(result, { method: 'deviceId', page, source, nickname: name })
  }

  return (
    <Screen style={s.page} backdrop={<CloudySky />} overlay={isBusy && <BusyLayer label="正在登录" />}>
      <View style={s.portrait}>
        <ServerImage source={avatar || defaultAvatar} style={s.avatar} />
        <Image source={frame} style={s.frame} />
      </View>
      <View style={s.name}>
        <Text style={s.nameText}>{name}</Text>
        {!storedName && (
          <Pressable
            role="button"
            aria-label="换一个名字"
            hitSlop={scaleSize(24)}
            onPress={() => setName(randomUserName())}
          >
            <LineIcon of={RefreshCw} size={hd(36, 48)} color={colors.primary} />
          </Pressable>
        )}
      </View>
      <Text style={s.hint}>{!storedName && '给自己起个名字吧'}</Text>
      <PillButton text="开始学习" fontSize={hd(38, 50)} onPress={() => run(start)} style={s.start} />
      <AgreementRow isAgreed={isAgreed} onChange={setIsAgreed} />
      <View style={s.more}>
        <MoreWays>
          <Way name="微信登录" color="#2ABB5B" onPress={() => run(() => weChatLogin(isAgreed, { page, source }))}>
            <Image source={weixin} style={s.weixin} />
          </Way>
          <Way name="手机号登录" color={colors.primary} onPress={() => redirect('login', { source: page })}>
            <LineIcon of={Smartphone} size={hd(48, 66)} color={colors.white} />
          </Way>
        </MoreWays>
      </View>
    </Screen>
  )
}

const s = sheet({
  page: { alignItems: 'center', paddingTop: 290, paddingBottom: 64 },
  portrait: { width: 208, height: 208, alignItems: 'center', justifyContent: 'center' },
  avatar: { width: 150, height: 150, borderRadius: 40 },
  frame: { position: 'absolute', width: 208, height: 208 },
  name: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    height: hd(88, 120),
    marginTop: 40,
    paddingHorizontal: 48,
    borderRadius: 60,
    backgroundColor: colors.bluePale,
  },
  nameText: { fontSize: hd(34, 48), fontWeight: '600', color: colors.text },
  hint: { height: hd(40, 52), marginTop: 16, fontSize: hd(26, 36), lineHeight: hd(40, 52), color: colors.textHint },
  start: { width: hd(480, 700), height: hd(104, 136), marginTop: 56, marginBottom: 40 },
  more: { marginTop: 'auto' },
  weixin: { width: hd(56, 76), height: hd(56, 76) },
})
