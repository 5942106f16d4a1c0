import { pickBy } from 'es-toolkit/object/pickBy'
import { isPlainObject } from 'es-toolkit/predicate/isPlainObject'
import { type RouteName, routeNames } from '@/core/navigation'
import { store } from '@/core/store'
import type { Page } from './messages'
import { isOwnHost } from './ownHost'

type Params = Record<string, unknown>

const logins: RouteName[] = ['login', 'popuplogin', 'deviceLogin']

/**
 * The screens that a page outside our own hosts may open, with the params that it may give. They load their content
 * and their prices themselves: a screen that draws its params could show a stranger's price or payment code.
 */
const openToAll: Partial<Record<RouteName, readonly string[]>> = {
  index: ['tabPage', 'desc'],

  unitList: [],
  unitListNew: [],
  knowledgeMap: ['unitid'],
  extendExercise: [],
  mockTest: [],
  finalsprint: [],
  wrongNote: [],
  newWrongNote: [],
  smallClass: [],

  syncClass: ['part_id'],
  syncLearn: [],
  syncLearnInfo: ['part_id'],
  newTestingPoints: ['part_id'],
  advanceClass: ['course_id', 'class_id'],
  advanceClass1: ['course_pack_id'],
  advanceClass2: ['course_pack_id', 'currentVideoId'],
  myAdvanceClass: [],
  coursePackList: [],
  courseAdvView: ['webUrl'],
  courseAdvView1: ['course_pack_id'],

  membership: [],
  paypage: ['pid'],
  payCenter: [],
  ActivityPopInfo: ['act_type'],
  webContentActivity: [],

  taskCenter: [],
  starLightCenter: [],
  vipHelpActivity: [],
  starsHelpActivity: [],
}

/** Where the user came from, for analytics. */
const origins = ['source', '来源', '入口类型']

const isScalar = (value: unknown) => ['string', 'number', 'boolean'].includes(typeof value)

/** The screen that a page asks for, with a copy of its params; undefined if the page may not open it. */
export function screenFrom({ address }: Pick<Page, 'address'>, name: unknown, given: unknown) {
  const route = routeNames.find((known) => known === name)
  // The login has no way back for somebody who is logged in.
  if (!route || (logins.includes(route) && store.getState().user.isLogin)) return undefined

  const params: Params = isPlainObject(given) ? { ...given } : {}
  if (isOwnHost(address)) return { name: route, params }
  const fields = openToAll[route]
  return (
    fields && {
      name: route,
      params: pickBy(params, (value, field) => isScalar(value) && [...fields, ...origins].includes(field)),
    }
  )
}
