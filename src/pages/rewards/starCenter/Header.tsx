import scroll from '@lobehub/fluent-emoji-3d/assets/1f4dc.webp'
import { Image } from 'expo-image'
import { Pressable, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { Bubble } from '@/components/bubble'
import { HeaderBar } from '@/components/ui/layout/HeaderBar'
import { navigate } from '@/core/navigation'
import { selectMoreRuleStatus, setMoreRuleStatus, useAppDispatch, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

export function Header({ hasBackButton }: { hasBackButton: boolean }) {
  const dispatch = useAppDispatch()
  const showsTip = useAppSelector(selectMoreRuleStatus)

  const openRules = () => {
    track('点击_星光中心页_规则说明')
    dispatch(setMoreRuleStatus(false))
    navigate('starRule', {})
  }

  return (
    <View style={s.header}>
      <HeaderBar text="星光中心" isCenter isTheme isBackButton={hasBackButton} showStar />
      <Pressable role="button" onPress={openRules} style={[s.rules, hasBackButton && s.besideBack]}>
        <View style={s.badge}>
          <Image source={scroll} style={s.icon} />
        </View>
        <Text style={s.text}>规则说明</Text>
      </Pressable>
      {showsTip && (
        <View style={[s.tip, hasBackButton && s.besideBack]}>
          <Bubble text="了解更多规则" width={scaleSize(190)} />
        </View>
      )}
      {/* Takes the taps on the balance, which elsewhere lead to the star centre. */}
      <View collapsable={false} style={s.cover} />
    </View>
  )
}

const s = sheet({
  header: { zIndex: 1 },
  rules: {
    position: 'absolute',
    left: SIDE_SPACE,
    zIndex: 100,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 110,
  },
  besideBack: { gap: 4, marginLeft: 64 },
  badge: { padding: 10, borderRadius: 32, backgroundColor: colors.white },
  icon: { width: 44, height: 44 },
  text: { fontSize: 24, fontWeight: 'bold', color: colors.text },
  tip: { position: 'absolute', top: 92, left: SIDE_SPACE, zIndex: 100, pointerEvents: 'none' },
  cover: { position: 'absolute', right: SIDE_SPACE, zIndex: 100, width: 300, height: 110 },
})
