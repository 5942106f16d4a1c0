import type { StatusBarStyle } from 'react-native'
import type { EdgeInsets } from 'react-native-safe-area-context'
import type { BridgeMessage } from '@/bridge/messages'

type Edge = keyof EdgeInsets

/** Screen options that the hosted page controls. */
type Look = { hasHeader: boolean; edges: Edge[]; statusBarBgColor: string; statusBarStyle: StatusBarStyle }

export const atStart: Look = {
  hasHeader: true,
  edges: ['top', 'bottom'],
  statusBarBgColor: 'rgba(0,0,0,0)',
  statusBarStyle: 'light-content',
}

export function lookAfter(look: Look, { type, params }: BridgeMessage): Look {
  if (type === 'setHeaderShow') return { ...look, hasHeader: Boolean(params) }
  if (type === 'changeSafeArea') return Array.isArray(params) ? { ...look, edges: params } : look
  const { statusBarBgColor = look.statusBarBgColor, statusBarStyle = look.statusBarStyle } = params ?? {}
  return { ...look, statusBarBgColor, statusBarStyle }
}

/** The page draws under the status bar when it gives up the top edge, and may colour it only then. */
export const statusBarOf = ({ edges, statusBarBgColor, statusBarStyle }: Look) => ({
  translucent: !edges.includes('top'),
  statusColor: edges.includes('top') ? '#000000' : statusBarBgColor,
  barStyle: statusBarStyle,
})

/** Safe-area padding. Always clears Android's soft keys, whichever edges the page requests. */
export function paddingOf({ edges }: Look, insets: EdgeInsets, softBar: number) {
  const inset = (edge: Edge) => (edges.includes(edge) ? insets[edge] : 0)
  return {
    paddingTop: inset('top'),
    paddingBottom: Math.max(inset('bottom'), softBar),
    paddingLeft: inset('left'),
    paddingRight: inset('right'),
  }
}

type Params = Record<string, unknown>

/** Hosted pages send `start_time` in seconds; the course screen expects ms. */
export const trialParams = (params: Params) => ({
  ...params,
  来源: '首页',
  入口类型: params.is_join ? '上课入口' : '体验课推荐位',
  start_time: Number(params.start_time) * 1000,
  hasGuide: false,
  guideDoc: {},
})

export const topicParams = (params?: Params) => ({ ...params, 来源: '专题列表页', 入口类型: '专题列表页' })
