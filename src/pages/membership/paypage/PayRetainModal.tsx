import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { Mascot } from '@/components/ui/Mascot'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { BuyButton } from '../BuyButton'
import { payColors } from '../payColors'
import { defaultTopIcons } from '../vipCenterConfig'

type Props = { isShow: boolean; hide: () => void; cancel: () => void; confirm: () => void }

/** Asks whether the user really wants to leave the pay page. Only its buttons close it. */
export function PayRetainModal({ isShow, hide, cancel, confirm }: Props) {
  const leave = () => {
    hide()
    cancel()
  }
  return (
    <DialogCard
      isVisible={isShow}
      title="真的要放弃您的专属优惠吗？"
      titleStyle={s.title}
      style={[s.card, gradient('#FFE2B8, #FFFFFF 45%')]}
    >
      <Text style={s.subtitle}>您会失去以下特权</Text>
      <Mascot mood="thinking" size={180} />
      <View style={s.privileges}>
        {defaultTopIcons.map(({ icon, text }) => (
          <View key={text} style={s.privilege}>
            <Image source={icon} style={s.icon} />
            <Text style={s.label}>{text}</Text>
          </View>
        ))}
      </View>
      <View style={s.buttons}>
        <PillButton
          text="忍痛失去"
          kind="pale"
          color={colors.textSecondary}
          fontSize={hd(36, 30)}
          onPress={leave}
          style={[s.button, s.grey]}
        />
        <BuyButton kind="orange" onPress={confirm} style={s.button} textStyle={s.stayText}>
          去优惠购买
        </BuyButton>
      </View>
    </DialogCard>
  )
}

const s = sheet({
  card: { justifyContent: 'space-between', width: 628, height: 908, paddingHorizontal: 32, paddingBottom: 40 },
  title: { fontSize: hd(40, 34) },
  subtitle: { fontSize: hd(34, 30), color: payColors.brown },
  privileges: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 },
  privilege: {
    flexGrow: 1,
    flexBasis: '40%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    height: 128,
    paddingLeft: 28,
    borderRadius: 28,
    backgroundColor: payColors.cream,
  },
  icon: { width: 76, height: 76 },
  label: { fontSize: 30, fontWeight: 'bold', color: colors.text },
  buttons: { alignSelf: 'stretch', flexDirection: 'row', justifyContent: 'space-between' },
  button: { width: hd(272, 250), height: hd(100, 82), borderRadius: 46 },
  grey: { backgroundColor: colors.greyPale },
  stayText: { fontSize: hd(36, 30) },
})
