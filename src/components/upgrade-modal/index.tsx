/*
 * Draws the congratulation for a new medal as pictures stacked around a white card, inside a modal
 * frame. It keeps no state: the caller decides through `show` when it is visible and handles the
 * backdrop press. The layers follow source order, so the card lies over the two pictures, and the
 * ribbon with its title over the card.
 */
import medal from '@lobehub/fluent-emoji-3d/assets/1f3c5.webp'
import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import upgradeSucc from './assets/upgradeSucc.svg'
import upgradeSucc1 from './assets/upgradeSucc1.svg'

type Props = {
  show: boolean
  /** The new medal. */
  text: string
  onBcakdropPress?: () => void
}

/** Congratulates a child that has risen to another medal. */
export const UpgradeModal = ({ show, text, onBcakdropPress }: Props) => (
  <ModalFrame isVisible={show} onBackdropPress={onBcakdropPress} style={s.frame}>
    <View style={s.praise}>
      <Image source={upgradeSucc} style={s.picture} />
      <Image source={medal} style={s.medal} />
      <View style={s.card}>
        <Text style={s.text}>
          恭喜晋级为<Text style={s.name}>{text}</Text>
        </Text>
      </View>
      <View style={s.ribbon}>
        <Image source={upgradeSucc1} style={s.ribbonPicture} />
        <Text role="heading" style={s.title}>
          成功晋级
        </Text>
      </View>
    </View>
  </ModalFrame>
)

/**
 * The pictures and the ribbon are placed from the top of `praise`, which is also the top of the
 * card. The ribbon is 148 high and starts at -74, so half of it stands above the card and half
 * covers it; the card's `paddingTop` moves the text down to make up for that. `pointerEvents:
 * 'none'` keeps the artwork from taking touches.
 */
const s = sheet({
  frame: { justifyContent: 'flex-start' },
  praise: { top: '40%', alignItems: 'center', pointerEvents: 'none' },
  picture: { position: 'absolute', top: -520, width: 750, height: 640 },
  medal: { position: 'absolute', top: -330, width: 260, height: 260 },
  card: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 562,
    height: 260,
    paddingTop: 40,
    borderRadius: 48,
    backgroundColor: colors.white,
  },
  text: { fontSize: 34, color: colors.text },
  name: { fontWeight: 'bold', color: colors.attention },
  ribbon: { position: 'absolute', top: -74, alignItems: 'center', width: 622, height: 148 },
  ribbonPicture: { position: 'absolute', width: 622, height: 148 },
  title: { marginTop: 26, fontSize: 40, lineHeight: 56, fontWeight: 'bold', color: colors.white },
})
