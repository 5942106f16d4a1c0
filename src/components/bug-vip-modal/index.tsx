import crown from '@lobehub/fluent-emoji-3d/assets/1f451.webp'
import coin from '@lobehub/fluent-emoji-3d/assets/1fa99.webp'
import { Image } from 'expo-image'
import { useEffect } from 'react'
import { Text, View } from 'react-native'
import { sensorsTrack } from '@/analytics/sensors'
import light from '@/components/requestNotificationPermition/assets/upgradeSucc.svg'
import { PillButton } from '@/components/ui/controls/PillButton'
import { frameSize, isOverPlayer } from '@/components/ui/dialogs/frameSize'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

type Props = {
  show: boolean
  cancel: () => void
  confirm: () => void
  /** The opener's page label, for analytics. */
  sourcePage: string
}

/** Tells a non-member that unlocking lessons with coins takes a membership. The opener hides it. */
export function BugVipCoinModal({ show, cancel, confirm, sourcePage }: Props) {
  // Reads the top route while rendering, which React Compiler would memoise.
  'use no memo'
  const size = frameSize(isOverPlayer())

  useEffect(() => {
    if (show) sensorsTrack('py_MODALSHOW', { modal_name: '开通会员弹窗' })
  }, [show])

  const go = () => {
    sensorsTrack('py_CLICK', { btn_name: `${sourcePage}_开通会员弹窗_马上前往` })
    confirm()
  }

  return (
    <ModalFrame isVisible={show} isOverScreens style={size}>
      <View style={s.column}>
        <Image source={light} style={s.light} />
        <View style={s.card}>
          <View style={[s.picture, gradient('#FFDF8A, #FFFFFF')]}>
            <Image source={coin} style={s.coin} />
            <Image source={crown} style={s.crown} />
            <Image source={coin} style={s.coin} />
          </View>
          <View style={s.line}>
            <Text style={s.text}>
              开通<Text style={s.highlight}>高级会员</Text>
            </Text>
            <Image source={crown} style={s.logo} />
            <Text style={s.text}>，领取300Tavrin币！</Text>
          </View>
          <View style={s.buttons}>
            <PillButton text="取消" kind="outlined" onPress={() => cancel()} style={s.button} />
            <PillButton text="马上前往" onPress={go} style={s.button} />
          </View>
        </View>
      </View>
    </ModalFrame>
  )
}

const s = sheet({
  column: { alignItems: 'center' },
  light: { position: 'absolute', top: -248, width: 746, height: 736, pointerEvents: 'none' },
  card: { width: 654, paddingBottom: 32, borderRadius: 48, backgroundColor: colors.card },
  picture: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'center',
    gap: 24,
    height: 156,
    paddingBottom: 20,
    borderTopLeftRadius: 48,
    borderTopRightRadius: 48,
  },
  crown: { width: 200, height: 200 },
  coin: { width: 84, height: 84 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 36, fontWeight: 'bold', color: colors.text },
  highlight: { color: '#E06C00' },
  logo: { width: 44, height: 44, marginLeft: 4 },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 48, paddingHorizontal: 32 },
  button: { width: 272 },
})
