import { type ComponentType, lazy } from 'react'
import type { RouteName } from '@/core/navigation'

const Placeholder = lazy(() => import('@/pages/placeholder'))

/** Each screen loads when it is first opened. A new one is its file and a row here. */
const screens: Partial<Record<RouteName, ComponentType>> = {
  login: lazy(() => import('@/pages/account/login')),
  popuplogin: lazy(() => import('@/pages/account/login')),
  userProto: lazy(() => import('@/pages/account/userProto')),
  deviceLogin: lazy(() => import('@/pages/account/deviceLogin')),
  accountbind: lazy(() => import('@/pages/account/accountbind')),
  phonebind: lazy(() => import('@/pages/account/phonebind')),
  deleteAccount: lazy(() => import('@/pages/account/deleteAccount')),
  sensorsSetting: lazy(() => import('@/pages/profile/sensorsSetting')),
  webContent: lazy(() => import('@/pages/web/webContent')),
  webContentVideo: lazy(() => import('@/pages/web/webContentVideo')),
  webContentForNotice: lazy(() => import('@/pages/web/webContentForNotice')),
  webContentPro: lazy(() => import('@/pages/web/webContentPro')),
  payCenter: lazy(() => import('@/pages/web/payCenter')),
  gameCenter: lazy(() => import('@/pages/tab-content/gameCenter')),
  WebContentUniversal: lazy(() => import('@/pages/web/WebContentUniversal')),
  courseAdvView: lazy(() => import('@/pages/web/courseAdvView')),
  courseAdvView1: lazy(() => import('@/pages/web/courseAdvView1')),
  coursePackList: lazy(() => import('@/pages/web/coursePackList')),
  unitList: lazy(() => import('@/pages/practice/unitList')),
  knowledgeMap: lazy(() => import('@/pages/practice/knowledgeMap')),
  unitListNew: lazy(() => import('@/pages/practice/unitListNew')),
  unitPractiseReport: lazy(() => import('@/pages/reports/unitPractiseReport')),
  index: lazy(() => import('./tabs')),
}

export const screenOf = (name: RouteName) => screens[name] ?? Placeholder
