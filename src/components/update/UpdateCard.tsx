import fox from '@lobehub/fluent-emoji-3d/assets/1f98a.webp'
import rocket from '@lobehub/fluent-emoji-3d/assets/1f680.webp'
import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import cloud from '@/pages/assets/version-tips-cloud.svg'
import sky from '@/pages/assets/version-tips-h.svg'

type Choice = { text: string; onPress: () => void }

type Props = { isVisible: boolean; title: string; now?: Choice; later?: Choice; children?: ReactNode }

/** The card of every update dialog. Only its buttons close it. */
export const UpdateCard = ({ isVisible, title, now, later, children }: Props) => (
  <ModalFrame isVisible={isVisible}>
    <View style={s.above} />
    <View style={s.card}>
      <View>
        <Image source={sky} style={s.sky} />
        <Image source={rocket} style={s.rocket} />
        <Image source={fox} style={s.fox} />
        <Image source={cloud} style={s.cloud} />
      </View>
      <View style={s.body}>
        <Text role="heading" style={s.title}>
          {title}
        </Text>
        {children}
        {now && <PillButton {...now} style={s.now} />}
        {later && (
          <Pressable role="button" style={s.later} onPress={() => later.onPress()}>
            <Text style={s.laterText}>{later.text}</Text>
          </Pressable>
        )}
      </View>
    </View>
    <View style={s.below} />
  </ModalFrame>
)

/** The subtitle shared by the store update and hot update dialogs. */
export const OfferText = () => <Text style={s.text}>发现新版本，快去升级体验吧！</Text>

const s = sheet({
  // Spacers that put the card 230 above centre, or less on a short screen.
  above: { flexGrow: 1, flexBasis: 48 },
  below: { flexGrow: 1, flexShrink: 1, flexBasis: 508 },
  card: { width: 640 },
  sky: { width: 640, height: 333 },
  rocket: { position: 'absolute', right: 24, top: -30, width: 180, height: 180 },
  fox: { position: 'absolute', left: 206, top: 64, width: 228, height: 228 },
  cloud: { position: 'absolute', left: 0, bottom: 0, width: 640, height: 120 },
  body: {
    alignItems: 'center',
    marginTop: -4,
    paddingTop: 24,
    paddingBottom: 40,
    paddingHorizontal: 48,
    borderBottomLeftRadius: 48,
    borderBottomRightRadius: 48,
    backgroundColor: colors.white,
  },
  title: { fontSize: 40, lineHeight: 56, fontWeight: '600', color: colors.text, textAlign: 'center' },
  text: { marginTop: 16, fontSize: 28, lineHeight: 40, color: colors.textSecondary, textAlign: 'center' },
  now: { width: 422, height: 100, marginTop: 40 },
  later: { marginTop: 12, paddingVertical: 16, paddingHorizontal: 48 },
  laterText: { fontSize: 28, lineHeight: 40, color: colors.textHint },
})
