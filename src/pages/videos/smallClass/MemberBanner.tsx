/*
 * Draws the strip that invites the user to buy membership; a tap anywhere on it opens the pay
 * center and names the video list page as the source. It keeps no state and does not look at
 * membership itself, so the page that renders it has to decide whether it is shown.
 */
import crown from '@lobehub/fluent-emoji-3d/assets/1f451.webp'
import { Image } from 'expo-image'
import { Pressable, Text, View } from 'react-native'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

export const MemberBanner = () => (
  <Pressable role="button" onPress={() => navigate('payCenter', { 来源: '视频列表页' })} style={[s.banner, GOLD]}>
    <Image source={crown} style={s.crown} />
    <View style={s.words}>
      <Text style={s.title}>同步视频随心看</Text>
      <Text style={s.line}>成为会员，解锁全部讲解</Text>
    </View>
    <Text style={s.action}>去开通</Text>
  </Pressable>
)

/**
 * Stands beside `s.banner` in the style array, not in the sheet. Being declared below the
 * component is fine, since it is read at render time, after the module has finished loading.
 */
const GOLD = gradient('100deg, #FFF0C2, #FFCB6B')
const BROWN = '#6F4015'

const s = sheet({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    height: 140,
    marginHorizontal: SIDE_SPACE,
    marginBottom: 12,
    paddingHorizontal: 28,
    borderRadius: 36,
  },
  crown: { width: 96, height: 96 },
  words: { flex: 1, gap: 4 },
  title: { fontSize: 34, fontWeight: 'bold', color: BROWN },
  line: { fontSize: 24, color: BROWN },
  action: {
    paddingHorizontal: 28,
    borderRadius: 32,
    overflow: 'hidden',
    fontSize: 28,
    lineHeight: 64,
    fontWeight: 'bold',
    color: colors.butterPale,
    backgroundColor: BROWN,
  },
})
