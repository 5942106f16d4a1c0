import { sourceList } from '@/analytics/pageHooks'
import type { TabKey } from '@/core/navigation'

/** Each tab's label and analytics page name. */
export const tabs: Record<TabKey, { text: string; pageName: string }> = {
  home: { text: '首页', pageName: '首页' },
  studyCenter: { text: '学习中心', pageName: '学习中心' },
  gameCenter: { text: '数学游戏', pageName: '数学游戏' },
  StarCenter: { text: '赚奖品', pageName: '星光中心' },
  UserPage: { text: '我的', pageName: '个人中心' },
}

/** Route params that request a tab. Untyped because they also come from servers and hosted pages. */
export type TabRequest = { tabPage?: unknown; desc?: unknown }

/** The requested tab and the game to open in it; undefined for an unknown tab name. */
export function tabAskedFor({ tabPage, desc }: TabRequest = {}) {
  if (typeof tabPage !== 'string' || !Object.hasOwn(tabs, tabPage)) return undefined
  return { key: tabPage as TabKey, desc: typeof desc === 'string' ? desc : '' }
}

type Event = [name: string, properties: Record<string, string | number | undefined>]

/** The events that a tab press sends to the two analytics services. */
export function pressEvents(key: TabKey, oldKey: TabKey, hour: number): { sensors: Event[]; zhuge: Event } {
  const { text, pageName } = tabs[key]
  const click: Event = [
    'app_tab_CLICK',
    { btn_name: `APP功能栏_${text}`, target_page: pageName.includes('页') ? pageName : `${pageName}页` },
  ]
  const enter: Event = ['starshop_ENTER', { source: `APP功能栏_${tabs[oldKey].text}` }]
  return {
    sensors: key === 'StarCenter' && oldKey !== key ? [click, enter] : [click],
    zhuge: ['首页_tab按钮点击', { 按钮名称: pageName, 来源: sourceList[oldKey], 触发时间段: hour }],
  }
}
