import { FullPage } from '@/bridge/FullPage'
import { useParams } from '@/core/navigation'

/** Any page by its address; the caller's `webUrl` says which. */
export default function WebContentUniversalPage() {
  const { webUrl = '', injectedJavaScript } = useParams('WebContentUniversal')
  return <FullPage uri={webUrl} injectedJavaScript={injectedJavaScript} />
}
