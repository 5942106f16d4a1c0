import { CommonActions, createNavigationContainerRef, type ParamListBase } from '@react-navigation/native'
import { onceWithin } from '@/core/utils/onceWithin'
import type { ParamsOf, StackEntry } from './params'
import { type RouteName, routeTable } from './routes'

type Params = Record<string, unknown>

/** A screen that is already in the stack. Its key keeps it mounted through a reset. */
type OpenScreen = { key: string; name: string; params?: object }

export const navigationRef = createNavigationContainerRef<ParamListBase>()

const pageNameOf = (name?: string) => routeTable.find((row) => row.name === name)?.pageName

const isFirstCall = onceWithin(500)

/** A user who was logged out just after a tap must still get a login page. */
const NEVER_THROTTLED = ['login', 'popuplogin', 'deviceLogin']

/** The same calls without type checks, for route names and params that come from servers, pushes and hosted pages. */
export const untyped = {
  navigate(name: string, params: Params) {
    const isThrottled = !isFirstCall() && !NEVER_THROTTLED.includes(name)
    if (isThrottled || !navigationRef.isReady()) return

    const from = pageNameOf(navigationRef.getCurrentRoute()?.name)
    if (from && !params.source) params.source = from

    const title = pageNameOf(name)
    if (!title) return
    params.sensorsdataparams = { $title: title, source: params.source }
    navigationRef.dispatch(CommonActions.navigate(name, params, { pop: true }))
  },

  reset(index: number, routes: { name: string; params?: object }[]) {
    if (navigationRef.isReady()) navigationRef.reset({ index, routes })
  },

  redirect(name: string, params: Params) {
    const routes = navigationRef.current?.getRootState()?.routes
    if (routes) untyped.reset(0, [...routes.slice(0, -1), { name, params }])
  },
}

/**
 * Opens a screen, or goes back to it if it is already open. Further calls within 500 ms are dropped.
 * Stamps `source` and the analytics fields on the caller's own record.
 */
export const navigate = <Name extends RouteName>(name: Name, params: ParamsOf<Name>) =>
  untyped.navigate(name, params as Params)

/** Replaces the top screen. */
export const redirect = <Name extends RouteName>(name: Name, params: ParamsOf<Name>) =>
  untyped.redirect(name, params as Params)

/** Replaces the top `count` screens by one. Those below stay mounted, and the root is never dropped. */
export function replaceTop<Name extends RouteName>(count: number, name: Name, params: ParamsOf<Name>) {
  const routes = navigationRef.current?.getRootState()?.routes
  if (routes) untyped.reset(0, [...routes.slice(0, Math.max(routes.length - count, 1)), { name, params }])
}

/** Replaces the whole stack, bottom screen first. */
export const reset = (index: number, routes: (StackEntry | OpenScreen)[]) => untyped.reset(index, routes)

export function back() {
  if (navigationRef.current?.canGoBack()) navigationRef.goBack()
}

export function setParams(params: Params) {
  if (navigationRef.isReady()) navigationRef.setParams(params)
}

/** Returns a check of whether the screen that is on top now still is. For code outside of screens that runs late. */
export function topScreenCheck() {
  const keyOfTop = () => navigationRef.current?.getCurrentRoute()?.key
  const key = keyOfTop()
  return () => keyOfTop() === key
}
