import { lazy, Suspense } from 'react'
import { navigationRef, untyped } from '@/core/navigation'
import { phone } from '@/platform/phone'

phone.open = (route, params = {}) => untyped.navigate(route, params)
phone.closeScreens = () => untyped.reset(0, navigationRef.getRootState()?.routes.slice(0, 1) ?? [])
phone.topRoute = () => navigationRef.current?.getCurrentRoute()?.name

/** In a browser `?gallery` shows the shared controls instead of the app. */
const isGallery = new URLSearchParams(location.search).has('gallery')
const Page = lazy(async () => ({
  default: isGallery ? (await import('./Gallery')).Gallery : (await import('./EntryGate')).EntryGate,
}))

export const App = () => (
  <Suspense fallback={null}>
    <Page />
  </Suspense>
)
