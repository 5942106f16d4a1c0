import { navigationRef, untyped } from '@/core/navigation'
import { lockOrientation } from '@/platform/orientation'
import { phone } from '@/platform/phone'
import { EntryGate } from './EntryGate'
import { lazyScreen } from './lazyScreen'

phone.open = (route, params = {}) => untyped.navigate(route, params)
phone.closeScreens = () => untyped.reset(0, navigationRef.getRootState()?.routes.slice(0, 1) ?? [])
phone.rotate = () => lockOrientation(phone.orientation === 'PORTRAIT' ? 'landscape' : 'portrait')
phone.topRoute = () => navigationRef.current?.getCurrentRoute()?.name

/** In a browser `?gallery` shows the shared controls instead of the app. */
const isGallery = new URLSearchParams(location.search).has('gallery')

export const App = isGallery ? lazyScreen(async () => ({ default: (await import('./Gallery')).Gallery })) : EntryGate
