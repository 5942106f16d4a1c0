import { scriptText } from '@/core/utils/scriptText'
import type { ScopedScript } from '@/platform/scopedScript'
import { callbackNames, type PageFunction, pageFunctions, typeOf } from './functions'
import { ownOrigins } from './ownHost'

/**
 * Values to set on the page's `window`. Build them with `quoted` (missing becomes "") or `bare` (missing becomes null).
 */
export type BridgeGlobals = Record<string, string | number | boolean | null | undefined>

export const quoted = (value: unknown) => (value === undefined || value === null ? '' : String(value))
export const bare = (value: unknown) => {
  if (typeof value === 'boolean') return value
  const number = Number(value)
  return value === undefined || value === null || value === '' || !Number.isFinite(number) ? null : number
}

export const globalsScript = (globals: BridgeGlobals) =>
  Object.entries(globals)
    .map(([name, value]) => `window.${name} = ${scriptText(value ?? null)};`)
    .join('\n')

/** Sets the globals that only the app's own pages may learn. */
export const personalScript = (personal: BridgeGlobals = {}): ScopedScript => ({
  origins: ownOrigins,
  script: globalsScript(personal),
})

function define(name: PageFunction) {
  const names = pageFunctions[name].fields
  const fields = names.map((field) => `${field}: ${field}`)
  const keep = callbackNames[name] ? `window[${callbackNames[name]}] = cb; ` : ''
  const message = [`type: ${scriptText(typeOf(name))}`, ...fields].join(', ')
  return `window.${name} = function (${names.join(', ')}) { ${keep}post({ ${message} }) };`
}

type Script = {
  functions: readonly PageFunction[]
  globals: BridgeGlobals
  /** Runs first: a check of the page's engine, a console for testers. */
  before?: string
  /** The calling screen's own script. */
  after?: string
}

/** The script injected before the page's own. It must run on old engines: no arrow functions, no template literals. */
export const startScript = ({ functions, globals, before = '', after = '' }: Script) => `
(function () {
function post(message) { window.ReactNativeWebView.postMessage(JSON.stringify(message)) }
${before}
window.__isApp__ = true;
${functions.map(define).join('\n')}
})();
${globalsScript(globals)}
${after}
true;`

/** A script that updates globals in a page that is already open. */
export const assignment = (globals: BridgeGlobals) => `${globalsScript(globals)}\ntrue;`

/** A script that calls the page's `navBack` handler, or leaves the screen if the page has none. */
export const backScript = '(window.navBack || window.back)();\ntrue;'

/**
 * Calls a function of the page by name, if the page has it. The name came from the page: it is looked up, never run.
 */
export const callOf = (name: string, argument?: string, once = false) => `
(function (name) {
var reply = window[name];
${once ? 'delete window[name];' : ''}
if (typeof reply === 'function') reply(${argument === undefined ? '' : scriptText(argument)})
})(${scriptText(name)});
true;`
