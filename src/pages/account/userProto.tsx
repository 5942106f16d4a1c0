import { useRoute } from '@react-navigation/native'
import { View } from 'react-native'
import { BackArrow } from '@/components/ui/layout/BackArrow'
import { StatusBarLayout } from '@/components/ui/layout/StatusBarLayout'
import { back } from '@/core/navigation'
import { agreementUrl } from '@/core/navigation/agreements'
import { STATUS_BAR_HEIGHT } from '@/core/style/deviceMetrics'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { WebView } from '@/platform/webView'

/** One of the agreements, by the `type` of the route. */
export default function UserProtoPage() {
  const { type } = (useRoute().params ?? {}) as { type?: unknown }
  const uri = agreementUrl(type)
  return (
    <StatusBarLayout barStyle="dark-content" statusColor="#FFFFFF">
      <View style={{ height: STATUS_BAR_HEIGHT }} />
      <BackArrow size={45} color="#333333" onPress={back} style={s.back} />
      {uri !== '' && <WebView source={{ uri }} style={s.content} />}
    </StatusBarLayout>
  )
}

const s = sheet({
  back: { alignSelf: 'flex-start', paddingVertical: 24, paddingHorizontal: SIDE_SPACE },
  content: { flex: 1 },
})
