import { FullPage } from '@/bridge/FullPage'
import { NOWHERE } from '@/bridge/ownHost'
import { useParams } from '@/core/navigation'

/** Shows the hosted page at the `webUrl` param. */
export default function WebContentUniversalPage() {
  const { webUrl, injectedJavaScript } = useParams('WebContentUniversal')
  return <FullPage uri={webUrl || NOWHERE} injectedJavaScript={injectedJavaScript} />
}
