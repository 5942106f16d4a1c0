import hands from '@lobehub/fluent-emoji-3d/assets/1f91d.webp'
import rocket from '@lobehub/fluent-emoji-3d/assets/1f680.webp'
import { Image } from 'expo-image'
import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { sensorsTrack } from '@/analytics/sensors'
import { ExchangeRightsDialogs } from '@/components/exchange-rights'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { dayText, rightsText } from './rules'

type Props = {
  /** Of the exchange rights, in ms. */
  timeLeft: number
  isKnown: boolean
  /** Runs an action behind the parental check. */
  guard: (action: () => void) => void
}

const click = (btn_name: string) => sensorsTrack('userpage_CLICK', { btn_name })

function help() {
  click('个人中心_实物兑换资格_帮忙助力')
  navigate('vipHelpActivity', { source: '个人中心页', openHelp: true })
}

const StripButton = ({ icon, text, onPress }: { icon: number; text: string; onPress: () => void }) => (
  <Pressable role="button" onPress={onPress} style={({ pressed }) => [s.button, pressed && s.pressed]}>
    <Image source={icon} style={s.icon} />
    <Text style={s.buttonText}>{text}</Text>
  </Pressable>
)

/** The right to exchange stars for physical goods. */
export function RightsStrip({ timeLeft, isKnown, guard }: Props) {
  const [isDialogShown, setIsDialogShown] = useState(false)
  const extend = () => {
    click('个人中心_实物兑换资格_延长资格')
    setIsDialogShown(true)
  }
  return (
    <View style={s.strip}>
      <View style={s.rights}>
        <Text style={s.text}>实物兑换资格：</Text>
        <Text style={s.text}>{isKnown ? rightsText(timeLeft) : '--'}</Text>
      </View>
      <StripButton icon={rocket} text={timeLeft > 0 ? '延长资格' : '激活资格'} onPress={extend} />
      <StripButton icon={hands} text="帮忙助力" onPress={() => guard(help)} />
      {isDialogShown && (
        <ExchangeRightsDialogs
          isActive={timeLeft > 0}
          isUnknown={!isKnown}
          timeText={dayText(timeLeft)}
          openvip={() => click('实物兑换资格弹窗_开通vip')}
          onClose={() => setIsDialogShown(false)}
        />
      )}
    </View>
  )
}

const s = sheet({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: hd(10, 24),
    minHeight: hd(96, 112),
    marginTop: 40,
    paddingLeft: hd(20, 40),
    paddingRight: hd(14, 28),
    borderRadius: 32,
    backgroundColor: '#FFFFFFD9',
  },
  // On phones the time stands below its label.
  rights: { flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
  text: { fontSize: hd(24, 30), fontWeight: 'bold', color: colors.text },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 64,
    paddingHorizontal: hd(10, 28),
    borderRadius: 32,
    backgroundColor: colors.peachPale,
  },
  pressed: { opacity: 0.7 },
  icon: { width: hd(30, 40), height: hd(30, 40) },
  buttonText: { fontSize: hd(24, 28), fontWeight: 'bold', color: '#B84700' },
})
