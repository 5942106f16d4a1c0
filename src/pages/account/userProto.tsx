import { useRoute } from '@react-navigation/native'
import { View } from 'react-native'
import { BackArrow } from '@/components/BackArrow'
import { StatusBarLayout } from '@/components/StatusBarLayout'
import { agreementUrl } from '@/core/agreements'
import { STATUS_BAR_HEIGHT } from '@/core/deviceMetrics'
import { back } from '@/core/navigation'
import { SIDE_SPACE } from '@/core/scaling'
import { sheet } from '@/core/sheet'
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
