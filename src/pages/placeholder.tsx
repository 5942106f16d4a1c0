import fox from '@lobehub/fluent-emoji-3d/assets/1f98a.webp'
import { useNavigation, useRoute } from '@react-navigation/native'
import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { back, getPageChName } from '@/core/navigation'
import { sheet } from '@/core/style/sheet'

export default function PlaceholderPage() {
  const title = getPageChName(useRoute().name)
  const canGoBack = useNavigation().canGoBack()
  return (
    <View style={s.page}>
      <Image source={fox} style={s.fox} />
      <Text role="heading" style={s.title}>
        {title?.trim()}
      </Text>
      <Text style={s.text}>敬请期待</Text>
      {canGoBack && <PillButton text="返回" onPress={back} style={s.button} />}
    </View>
  )
}

const s = sheet({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 64, backgroundColor: '#EAF7FF' },
  fox: { width: 256, height: 256 },
  title: { marginTop: 48, fontSize: 40, fontWeight: '600', color: '#1E2A3A', textAlign: 'center' },
  text: { marginTop: 16, fontSize: 28, color: '#5B7083' },
  button: { marginTop: 64, paddingHorizontal: 96 },
})
