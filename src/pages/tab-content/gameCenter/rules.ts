import { quoted } from '@/bridge/startScript'
import type { useVisitor } from '@/bridge/useVisitor'
import { BUILD_ENV, type Environment } from '@/core/settings'

const isTestBuild = BUILD_ENV === 'dev' || BUILD_ENV === 'test'

/** Testers may change the servers while the app runs. */
export const environmentOf = (chosen: Environment) => (isTestBuild ? chosen : BUILD_ENV)

/** Where the game is; nowhere as long as nobody has said which one. A visitor's game loads as little as it can. */
export function addressOf(base: string, isLogin: boolean, env: Environment) {
  const word = env === 'product' ? 'prod' : env
  return base && `${base}?${isLogin ? '' : 'preLoad=0&'}env=${word}`
}

/** The game draws with what came in later years. */
export const engineCheck = `
var engine = /Chrome\\/(\\d+)/.exec(navigator.userAgent);
if (Number(engine && engine[1]) < 61) post({ type: 'versionError' });`

type Visitor = Pick<ReturnType<typeof useVisitor>, 'user' | 'isVip' | 'version' | 'phone' | 'name'>

/** What the game knows of the child; `personal` is for the app's own pages alone. */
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

/** How the child first came to the game, once that is known. */
export const firstSourceOf = ({ fromWhere, params }: From) => fromWhere || (params ? params.来源 : 'tab入口')

/** How the child came to the game in this run, and just now. */
export function sourcesOf(firstOpen: string, { fromWhere, params }: From) {
  const last = fromWhere || params?.来源 || '自动加载'
  return { first: firstOpen || last, last }
}

/** The loading bar is laid with small pictures. */
export const piecesIn = (progress: number) => Math.max(1, Math.ceil(((progress / 100) * 370) / 32))
