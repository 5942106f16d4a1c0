import { isPlainObject } from 'es-toolkit/predicate/isPlainObject'
import type { JumpTarget } from '@/core/store'
import { parseJson } from '@/core/utils/safe'
import { goWXMiniProgram } from '@/core/weChat'
import { entryNavigateFn, navigate, setParams } from '.'

type Params = Record<string, unknown>

/** The route params in a target's `param` JSON; empty if it can't be parsed. */
export function jumpParamsOf({ param }: JumpTarget): Params {
  const params = parseJson<Params>(param)
  return isPlainObject(params) ? params : {}
}

/**
 * Opens the target of a banner, pop-up or shortcut: its web page, else its mini program, else its entry string. Returns
 * false if it has none. `web` holds params for the web page, `entry` default params for the entry string.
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
