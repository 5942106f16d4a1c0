import ticket from '@lobehub/fluent-emoji-3d/assets/1f3ab.webp'
import controller from '@lobehub/fluent-emoji-3d/assets/1f3ae.webp'
import bulb from '@lobehub/fluent-emoji-3d/assets/1f4a1.webp'
import money from '@lobehub/fluent-emoji-3d/assets/1f4b0.webp'
import calendar from '@lobehub/fluent-emoji-3d/assets/1f4c6.webp'
import memo from '@lobehub/fluent-emoji-3d/assets/1f4dd.webp'
import puzzle from '@lobehub/fluent-emoji-3d/assets/1f9e9.webp'
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import teacher from '@lobehub/fluent-emoji-3d/assets/1f469-200d-1f3eb.webp'
import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { OfferBox } from './OfferBox'

const privileges = Object.entries({
  olympiad: { icon: puzzle, text: '奥数拓展课' },
  explanations: { icon: bulb, text: '校内难题讲解' },
  tutor: { icon: teacher, text: '专属辅导老师' },
  practice: { icon: memo, text: '校内易错练习' },
  prizes: { icon: gift, text: '实物奖品兑换资格' },
  signIn: { icon: calendar, text: '签到双倍奖励' },
  starPass: { icon: ticket, text: hd('星光通行证\n额外奖励', '星光通行证额外奖励') },
  game: { icon: controller, text: '游戏收益110%' },
  gameCoins: { icon: money, text: '游戏收益110%' },
})

export const Privileges = () => (
  <OfferBox title="会员特权">
    <View style={s.grid}>
      {privileges.map(([key, { icon, text }]) => (
        <View key={key} style={s.cell}>
          <View style={s.disc}>
            <Image source={icon} style={s.icon} />
          </View>
          <Text style={s.text}>{text}</Text>
        </View>
      ))}
    </View>
  </OfferBox>
)

const s = sheet({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: hd(24, 48),
    paddingVertical: hd(32, 56),
    paddingHorizontal: 4,
  },
  cell: { alignItems: 'center', gap: 8, width: hd('33.3%', '20%') },
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 132,
    height: 132,
    borderRadius: 66,
    backgroundColor: colors.white,
  },
  icon: { width: 88, height: 88 },
  text: { fontSize: 24, color: colors.text, textAlign: 'center' },
})
