import { Image } from 'expo-image'
import Check from 'lucide-react-native/icons/check'
import { Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import alipay from '@/pages/assets/pay/alipay.svg'
import friend from '@/pages/assets/pay/friend.svg'
import parent from '@/pages/assets/pay/parent.svg'
import wechat from '@/pages/assets/pay/wechat.svg'
import { payColors } from './payColors'

const icons = { wechat, alipay, parent, friend }

type Props = { icon: keyof typeof icons; text: string; subtitle?: string; isChosen: boolean; onPress: () => void }

export const PayMethodRow = ({ icon, text, subtitle, isChosen, onPress }: Props) => (
  <Pressable role="radio" aria-checked={isChosen} onPress={() => onPress()} style={s.row}>
    <Image source={icons[icon]} style={s.icon} />
    <View style={s.words}>
      <Text style={s.text}>{text}</Text>
      {subtitle !== undefined && <Text style={s.subtitle}>{subtitle}</Text>}
    </View>
    <View style={[s.mark, isChosen && s.chosen]}>
      <LineIcon of={Check} size={28} color={colors.white} strokeWidth={3.5} />
    </View>
  </Pressable>
)

const s = sheet({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    minHeight: 98,
    paddingVertical: 20,
    borderTopWidth: 1,
    borderTopColor: colors.greyPale,
  },
  icon: { width: 52, height: 52 },
  words: { flex: 1, gap: 4 },
  text: { fontSize: 30, color: colors.text },
  subtitle: { fontSize: 24, color: colors.textSecondary },
  mark: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 44,
    height: 44,
    borderRadius: 22,
    backgroundColor: '#D9DDE3',
  },
  chosen: { backgroundColor: payColors.accent },
})
