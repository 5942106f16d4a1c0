import { getPageChName, type RouteName } from './routes'
import { navigationRef, untyped } from './service'

/** The root tabs, in the order of their bar. */
export type TabKey = 'home' | 'studyCenter' | 'gameCenter' | 'StarCenter' | 'UserPage'

/** Names a root tab ("home", "Tab-StarCenter"), a game ("opengame-" and its id) or a route. */
export type EntryString = string

type Place = { type: 1; target: TabKey } | { type: 2; target: RouteName }

const tab = (target: TabKey): Place => ({ type: 1, target })
const route = (target: RouteName): Place => ({ type: 2, target })

/**
 * Short names that servers and hosted pages give to a root tab (type 1) or a route (type 2), in any letter case.
 *
 * @public
 */
export const routeTypes: Record<string, Place> = {
  starcenter: tab('StarCenter'),
  home: tab('home'),
  membership: route('payCenter'),
  payCenter: route('payCenter'),
  userpage: tab('UserPage'),
  unitlist: route('unitListNew'),
  extendexercise: route('extendExercise'),
  mocktest: route('mockTest'),
  wrongnote: route('wrongNote'),
  smallclass: route('smallClass'),
  taskcenter: route('taskCenter'),
  finalsprint: route('finalsprint'),
  gameBox: tab('gameCenter'),
  gameCenter: tab('gameCenter'),
  courseadvview: route('courseAdvView'),
  advanceClass: route('advanceClass'),
}

function placeOf(entry: EntryString) {
  const name = entry.replace('Tab-', '')
  const key = Object.keys(routeTypes).find((known) => known.toLowerCase() === name.toLowerCase())
  // Any other name is taken as a route name; `navigate` ignores unknown ones.
  return (key && routeTypes[key]) || route(name as RouteName)
}

/** The route that an entry string opens; undefined for a root tab or a game. */
export function routeOfEntry(entry: EntryString) {
  const { type, target } = placeOf(entry)
  return type === 2 && !/^opengame(-|$)/i.test(entry) ? target : undefined
}

/**
 * Opens an entry string. The root tab page watches the top route's `tabPage` param, so that is set briefly on the
 * caller's route. `desc` names what to open inside the tab.
 */
export function entryNavigateFn(
  entry: EntryString,
  navigation: { setParams: (params: Record<string, unknown>) => void },
  params: Record<string, unknown>,
  desc?: string,
) {
  params.source ||= getPageChName(navigationRef.current?.getCurrentRoute()?.name)

  const [kind, game] = entry.split('-')
  const isGame = kind?.toLowerCase() === 'opengame'
  const { type, target } = isGame ? tab('gameCenter') : placeOf(entry)
  const part = isGame ? game : desc
  if (type === 1) navigation.setParams({ tabPage: target, ...(part && { desc: part }) })
  setTimeout(() => {
    navigation.setParams({ tabPage: undefined, ...(part && { desc: undefined }) })
    untyped.navigate(type === 1 ? 'index' : target, params)
  }, 0)
}
