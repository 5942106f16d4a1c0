import { useRoute } from '@react-navigation/native'
import { FullPage } from '@/bridge/FullPage'

/** Any page by its address; the caller's `webUrl` says which. */
export default function WebContentUniversalPage() {
  const { webUrl = '' } = (useRoute().params ?? {}) as { webUrl?: string }
  return <FullPage uri={webUrl} />
}
