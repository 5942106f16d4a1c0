/*
 * Shows a web page below a back arrow, at the address that `agreementUrl` gives for the route's
 * `type`.
 */
import { BackArrow } from '@/components/ui/layout/BackArrow'
import { Screen } from '@/components/ui/layout/Screen'
import { back, useParams } from '@/core/navigation'
import { agreementUrl } from '@/core/navigation/agreements'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { WebView } from '@/platform/webView'

/** One of the agreements, by the `type` of the route. */
export default function UserProtoPage() {
  const { type } = useParams('userProto')
  // For an empty address the web view is left out, and the user can still go back.
  const uri = agreementUrl(type)
  return (
    <Screen>
      <BackArrow size={45} color={colors.text} onPress={back} style={s.back} />
      {uri !== '' && <WebView source={{ uri }} style={s.content} />}
    </Screen>
  )
}

/**
 * The web view takes all the height that the arrow leaves.
 */
const s = sheet({
  back: { alignSelf: 'flex-start', paddingVertical: 24, paddingHorizontal: SIDE_SPACE },
  content: { flex: 1 },
})
