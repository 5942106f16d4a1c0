import { Image } from 'expo-image'
import { useEffect } from 'react'
import { Text, View } from 'react-native'
import { onEventWithAttributes, track } from '@/analytics/events'
import { PillButton } from '@/components/ui/controls/PillButton'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { Mascot } from '@/components/ui/Mascot'
import { goLogin } from '@/core/session/goLogin'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import delockStar from './assets/delockStar.svg'
import starBg from './assets/star-bg.svg'

type Props = {
  isShow: boolean
  /** Analytics name of the place that prompts for login. */
  from: string
  /** True: the "log in to unlock more" variant. False: "log in to see more prizes". */
  isLoginTips?: boolean
  tips?: string
  cancelHandle?: () => void
}

const prizes = {
  text: '登录查看更多奖品！',
  subject: '查看更多奖品',
  cancelled: ['15101', '暂不解锁'],
  agreed: ['15100', '解锁'],
} as const

const login = {
  text: '登录解锁更多免费体验',
  subject: '解锁更多免费体验',
  cancelled: ['1313', '暂不登录'],
  agreed: ['1312', '去登录'],
} as const

const variantOf = (isLoginTips?: boolean, tips?: string) =>
  isLoginTips ? { ...login, ...(tips && { text: tips, subject: tips }) } : prizes

/** Shown when a visitor touches what needs an account. */
export function DeblockStarModal({ isShow, from, isLoginTips, tips, cancelHandle }: Props) {
  const { text, subject, cancelled, agreed } = variantOf(isLoginTips, tips)

  useEffect(() => {
    if (isShow) track(`触发_${subject}弹窗`, { 来源: from })
  }, [isShow, subject, from])

  const leave = (button: string, [id, label]: readonly [string, string]) => {
    cancelHandle?.()
    onEventWithAttributes(id, label, { page: from })
    track(`点击_${subject}弹窗_${button}`, { 来源: from })
  }

  return (
    <ModalFrame isVisible={isShow} onFail={cancelHandle}>
      <View style={s.card}>
        <Image source={starBg} style={s.background} />
        <Mascot size={232} style={s.fox} />
        <View style={s.ground} />
        <Image source={delockStar} style={s.head} />
        <Text style={s.text}>{text}</Text>
        <View style={s.buttons}>
          <PillButton
            text="取消"
            kind="outlined"
            fontSize={36}
            onPress={() => leave('取消', cancelled)}
            style={s.button}
          />
          <PillButton
            text="马上登录"
            fontSize={36}
            onPress={() => {
              leave('马上登录', agreed)
              goLogin(from)
            }}
            style={s.button}
          />
        </View>
      </View>
    </ModalFrame>
  )
}

const s = sheet({
  card: { width: 654, height: 438 },
  background: { position: 'absolute', top: -160, width: 654, height: 734 },
  fox: { position: 'absolute', top: -180, alignSelf: 'center' },
  ground: { position: 'absolute', width: '100%', height: '100%', borderRadius: 48, backgroundColor: colors.white },
  head: { width: 654, height: 156 },
  text: { marginTop: 60, marginBottom: 42, fontSize: 36, textAlign: 'center', color: colors.text },
  buttons: { flexDirection: 'row', justifyContent: 'space-evenly' },
  button: { width: 272 },
})
