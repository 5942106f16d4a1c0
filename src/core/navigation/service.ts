import { CommonActions, createNavigationContainerRef, type ParamListBase } from '@react-navigation/native'
import { onceWithin } from '@/core/utils/onceWithin'
import { type RouteName, routeTable } from './routes'

type Params = Record<string, unknown>
type Screen = { name: string; params?: object }

export const navigationRef = createNavigationContainerRef<ParamListBase>()

const pageNameOf = (name?: string) => routeTable.find((row) => row.name === name)?.pageName

const isFirstCall = onceWithin(500)

/**
 * Opens a screen, or goes back to it where it is open already. Of calls within half a second only the first acts.
 * It writes into the caller's own record: `source`, the page that the user comes from, and what analytics reads.
 */
export function navigate(name: RouteName, params: Params) {
  if (!isFirstCall() || !navigationRef.isReady()) return

  const from = pageNameOf(navigationRef.getCurrentRoute()?.name)
  if (from && !params.source) params.source = from

  // Names also come from servers and pages, and some name no screen.
  const title = pageNameOf(name)
  if (!title) return
  params.sensorsdataparams = { $title: title, source: params.source }
  navigationRef.dispatch(CommonActions.navigate(name, params, { pop: true }))
}

export function back() {
  if (navigationRef.current?.canGoBack()) navigationRef.goBack()
}

/** Replaces the whole stack, the bottom screen first. The last one shows. */
export function reset(index: number, routes: Screen[]) {
  if (navigationRef.isReady()) navigationRef.reset({ index, routes })
}

export function setParams(params: Params) {
  if (navigationRef.isReady()) navigationRef.setParams(params)
}

/** Replaces the top screen. */
export function redirect(name: string, params: Params) {
  const routes = navigationRef.current?.getRootState()?.routes
  if (routes) reset(0, [...routes.slice(0, -1), { name, params }])
}
