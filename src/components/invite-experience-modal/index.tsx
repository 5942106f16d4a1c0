import fox from '@lobehub/fluent-emoji-3d/assets/1f98a.webp'
import star from '@lobehub/fluent-emoji-3d/assets/2b50.webp'
import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { navigate } from '@/core/navigation'
import { sheet } from '@/core/style/sheet'
import newerIcon from './assets/newerIcon.svg'

type Props = {
  isShow: boolean
  /** Hides the invitation: both buttons call it. */
  cancelHandle?: () => void
  backPress?: () => void
}

/** Invites a newcomer to a first practice. */
export function InviteExperienceModal({ isShow, cancelHandle, backPress }: Props) {
  const accept = () => {
    cancelHandle?.()
    navigate('webContent', { zsd: '新手引导', practisetype: 0, publisher: 1, from: '邀请弹窗' })
  }

  return (
    <ModalFrame isVisible={isShow} backgroundOpacity={0.8} onBackdropPress={backPress}>
      <View style={s.card}>
        <Image source={newerIcon} style={s.picture} />
        <Image source={fox} style={s.fox} />
        <Text role="heading" style={s.title}>
          新手任务
        </Text>
        <Text style={s.text}>{'这里有8道操作类题目帮助你快速上手\n快来热个身吧～'}</Text>
        <View style={s.reward}>
          <Image source={star} style={s.star} />
          <Text style={s.rewardText}>+100星光</Text>
        </View>
        <View style={s.buttons}>
          <PillButton text="暂时不" kind="outlined" onPress={cancelHandle} style={s.button} />
          <PillButton text="去看看" onPress={accept} style={s.button} />
        </View>
      </View>
    </ModalFrame>
  )
}

const s = sheet({
  card: {
    alignItems: 'center',
    width: 654,
    paddingTop: 176,
    paddingBottom: 48,
    borderRadius: 48,
    backgroundColor: '#FFFFFF',
  },
  picture: { position: 'absolute', top: -130, width: 420, height: 300 },
  fox: { position: 'absolute', top: -72, width: 180, height: 180 },
  title: { fontSize: 44, fontWeight: 'bold', color: '#333333' },
  text: { marginTop: 20, fontSize: 30, lineHeight: 46, textAlign: 'center', color: '#666666' },
  reward: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 28,
    paddingVertical: 10,
    paddingHorizontal: 28,
    borderRadius: 40,
    backgroundColor: '#FFF5D1',
  },
  star: { width: 44, height: 44 },
  rewardText: { fontSize: 30, fontWeight: 'bold', color: '#FF994E' },
  buttons: { flexDirection: 'row', gap: 38, marginTop: 40 },
  button: { width: 260, height: 92 },
})
