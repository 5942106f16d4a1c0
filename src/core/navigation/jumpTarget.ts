import { isPlainObject } from 'es-toolkit/predicate'
import type { JumpTarget } from '@/core/store'
import { goWXMiniProgram } from '@/core/weChat'
import { entryNavigateFn, navigate, setParams } from '.'

type Params = Record<string, unknown>

/** The route params that a target brings along; none where its text can't be read. */
export function jumpParamsOf({ param }: JumpTarget): Params {
  try {
    const params = JSON.parse(param || '{}')
    return isPlainObject(params) ? (params as Params) : {}
  } catch {
    return {}
  }
}

/**
 * Goes where a banner, a pop-up or a shortcut leads: its web page, its mini program or its entry string, whichever it
 * names first. False when it names none. `web` are the params of the web page, `entry` those of an entry string, where
 * the target's own win.
 */
export function jumpTo(target: JumpTarget, { web, entry }: { web: Params; entry?: Params }) {
  const { h5_url, applet_url, page_url } = target
  if (h5_url) navigate('courseAdvView', { webUrl: h5_url, ...web })
  // `goWXMiniProgram` shows its own toast when it fails.
  else if (applet_url) goWXMiniProgram(applet_url).catch(() => {})
  else if (page_url) entryNavigateFn(page_url, { setParams }, { ...entry, ...jumpParamsOf(target) })
  else return false
  return true
}
