import { quoted } from '@/bridge/startScript'
import type { useVisitor } from '@/bridge/useVisitor'
import type { Environment } from '@/core/settings'

/** The game's URL; empty until the base URL is known. Preloading is off for visitors. */
export function addressOf(base: string, isLogin: boolean, env: Environment) {
  const word = env === 'product' ? 'prod' : env
  return base && `${base}?${isLogin ? '' : 'preLoad=0&'}env=${word}`
}

/** Script that posts `versionError` unless the web view is Chrome 61 or later. */
export const engineCheck = `
var engine = /Chrome\\/(\\d+)/.exec(navigator.userAgent);
if (Number(engine && engine[1]) < 61) post({ type: 'versionError' });`

type Visitor = Pick<ReturnType<typeof useVisitor>, 'user' | 'isVip' | 'version' | 'phone' | 'name'>

/** User globals injected into the game; `personal` goes only to the app's own pages. */
export function globalsOf({ user, isVip, version, phone, name }: Visitor, frameId: string | number) {
  const { user_id, publisher, term } = user
  return {
    globals: {
      ...version,
      __userId__: quoted(user_id),
      __vipType__: String(isVip),
      __semester__: `${publisher === 2 ? 'R' : ''}${term}`,
      __fid__: frameId,
    },
    personal: { ...phone, ...name },
  }
}

type From = { fromWhere: string; params?: { 来源?: string } }

/** Analytics source of the first visit to the game, if known. */
export const firstSourceOf = ({ fromWhere, params }: From) => fromWhere || (params ? params.来源 : 'tab入口')

/** Analytics sources of the first visit in this run and of the latest one. */
export function sourcesOf(firstOpen: string, { fromWhere, params }: From) {
  const last = fromWhere || params?.来源 || '自动加载'
  return { first: firstOpen || last, last }
}

/** How many image tiles fill the loading bar at this progress. */
export const piecesIn = (progress: number) => Math.max(1, Math.ceil(((progress / 100) * 370) / 32))
