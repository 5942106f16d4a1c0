import gem from '@lobehub/fluent-emoji-3d/assets/1f48e.webp'
import { Image } from 'expo-image'
import { Text } from 'react-native'
import { track } from '@/analytics/events'
import { ChoiceButtons } from '@/components/rewards/ChoiceButtons'
import { Glow } from '@/components/rewards/Glow'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { navigate } from '@/core/navigation'
import { selectIsVip, selectVipName, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

type Props = { show: boolean; textPrefix?: string; sourcePage: string; onBcakdropPress: () => void }

/** Offers the higher membership, which doubles stars. Only its buttons close it. */
export function BugVipModal({ show, textPrefix, sourcePage, onBcakdropPress }: Props) {
  const membership = useAppSelector((state) => (selectIsVip(state) ? selectVipName(state) : '非会员'))

  const leave = (button: string) => {
    track(`点击_高级会员弹窗_${button}`, { 会员状态: membership })
    onBcakdropPress()
  }
  const upgrade = () => {
    leave('马上前往')
    navigate('payCenter', { sourcePage, source: '购买高级会员弹窗' })
  }

  return (
    <DialogCard isVisible={show} style={[s.card, gradient('#E6DCFF, #FFFFFF 55%')]}>
      <Glow size={560} centre={-20} />
      <Image source={gem} style={s.gem} />
      <Text style={s.text}>
        {textPrefix}升级为<Text style={s.purple}>高级会员</Text>，享受双倍星光值奖励~
      </Text>
      <ChoiceButtons confirmText="马上前往" onCancel={() => leave('取消')} onConfirm={upgrade} />
    </DialogCard>
  )
}

const s = sheet({
  card: { width: 620 },
  gem: { width: 240, height: 240, marginTop: -180, marginBottom: 24 },
  text: { fontSize: 34, lineHeight: 52, fontWeight: 'bold', color: colors.text, textAlign: 'center' },
  purple: { color: '#6A4BEA' },
})
