import friends from '@lobehub/fluent-emoji-3d/assets/1f46b.webp'
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import rocket from '@lobehub/fluent-emoji-3d/assets/1f680.webp'
import { Image } from 'expo-image'
import { Pressable, Text, View } from 'react-native'
import { Glow } from '@/components/rewards/Glow'
import { fills } from '@/components/rewards/looks'
import { RewardDot } from '@/components/rewards/RewardDot'
import { PillButton } from '@/components/ui/controls/PillButton'
import { Mascot } from '@/components/ui/Mascot'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { SeasonCountdown } from '../SeasonCountdown'

type Props = {
  deadline: number | undefined
  assistCount: number | undefined
  canClaim: boolean
  isClaiming: boolean
  onClaim: () => void
  onHelp: () => void
  onInvite: () => void
}

const ART = hd(180, 320)

/** The top of the page: countdown, assist count, and the three actions. */
export const Hero = ({ deadline, assistCount, canClaim, isClaiming, onClaim, onHelp, onInvite }: Props) => (
  <View style={s.hero}>
    <Glow size={ART * 2} centre={ART / 2} />
    <View style={s.art}>
      <Mascot mood="cheering" size={ART} />
      <Image source={gift} style={s.gift} />
    </View>
    <SeasonCountdown label="活动倒计时：剩余" deadline={deadline} />
    <Text style={s.count}>
      累计助力次数：<Text style={s.number}>{assistCount ?? '--'}</Text>次
    </Text>
    {canClaim && (
      <View style={s.claim}>
        <PillButton
          text="一键领取"
          fontSize={hd(30, 40)}
          isBusy={isClaiming}
          onPress={onClaim}
          style={[s.claimButton, fills.green]}
        />
        <RewardDot />
      </View>
    )}
    <View style={s.panel}>
      <PictureButton picture={rocket} text="帮忙助力" onPress={onHelp} />
      <PictureButton picture={friends} text="邀请助力" onPress={onInvite} />
    </View>
  </View>
)

const PictureButton = ({ picture, text, onPress }: { picture: number; text: string; onPress: () => void }) => (
  <Pressable role="button" onPress={onPress} style={s.action}>
    <Image source={picture} style={s.actionPicture} />
    <Text style={s.actionText}>{text}</Text>
  </Pressable>
)

const s = sheet({
  hero: { alignItems: 'center', gap: 12, paddingBottom: 16 },
  art: { flexDirection: 'row', alignItems: 'flex-end' },
  gift: { width: ART * 0.65, height: ART * 0.65, marginLeft: -16, transform: [{ rotate: '10deg' }] },
  count: { fontSize: hd(30, 38), lineHeight: 56, fontWeight: 'bold', color: colors.white },
  number: { fontSize: hd(44, 52), color: '#FFF06B' },
  claim: { position: 'absolute', top: 24, left: SIDE_SPACE },
  claimButton: { width: hd(204, 260), height: hd(80, 104), borderWidth: 4, borderColor: colors.white },
  panel: {
    position: 'absolute',
    top: 8,
    right: 0,
    gap: 16,
    padding: hd(16, 32),
    borderTopLeftRadius: 36,
    borderBottomLeftRadius: 36,
    backgroundColor: 'rgba(255, 255, 255, 0.88)',
  },
  action: { alignItems: 'center' },
  actionPicture: { width: hd(80, 128), height: hd(80, 128) },
  actionText: { fontSize: hd(24, 32), fontWeight: 'bold', color: '#5038CE' },
})
