import star from '@lobehub/fluent-emoji-3d/assets/2b50.webp'
import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { Mascot } from '@/components/ui/Mascot'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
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
    <DialogCard isVisible={isShow} backgroundOpacity={0.8} onBackdropPress={backPress} style={s.card}>
      <Image source={newerIcon} style={s.picture} />
      <Mascot size={210} style={s.fox} />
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
    </DialogCard>
  )
}

const s = sheet({
  card: { width: 654, paddingTop: 176, paddingHorizontal: 0 },
  picture: { position: 'absolute', top: -130, width: 420, height: 300 },
  fox: { position: 'absolute', top: -102 },
  title: { fontSize: 44, fontWeight: 'bold', color: colors.text },
  text: { marginTop: 20, fontSize: 30, lineHeight: 46, textAlign: 'center', color: colors.textSecondary },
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
