import { useNavigation, useRoute } from '@react-navigation/native'
import { Text } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { Screen } from '@/components/ui/layout/Screen'
import { Mascot } from '@/components/ui/Mascot'
import { back, getPageChName } from '@/core/navigation'
import { sheet } from '@/core/style/sheet'

export default function PlaceholderPage() {
  const title = getPageChName(useRoute().name)
  const canGoBack = useNavigation().canGoBack()
  return (
    <Screen backgroundColor="#EAF7FF" style={s.page}>
      <Mascot size={296} />
      <Text role="heading" style={s.title}>
        {title?.trim()}
      </Text>
      <Text style={s.text}>敬请期待</Text>
      {canGoBack && <PillButton text="返回" onPress={back} style={s.button} />}
    </Screen>
  )
}

const s = sheet({
  page: { alignItems: 'center', justifyContent: 'center', padding: 64 },
  title: { marginTop: 48, fontSize: 40, fontWeight: '600', color: '#1E2A3A', textAlign: 'center' },
  text: { marginTop: 16, fontSize: 28, color: '#5B7083' },
  button: { marginTop: 64, paddingHorizontal: 96 },
})
