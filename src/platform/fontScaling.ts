import { Text, TextInput } from 'react-native'

type Make = (type: unknown, props: object, ...rest: unknown[]) => unknown
type Runtime = Partial<Record<'jsx' | 'jsxs' | 'jsxDEV', Make>>

/**
 * Texts keep their designed size, whatever font size the system asks for; one that says otherwise may grow.
 * Function components have no default props, so each new element passes here.
 */
function keepSizes(runtime: Runtime) {
  for (const name of ['jsx', 'jsxs', 'jsxDEV'] as const) {
    const make = runtime[name]
    if (!make) continue
    runtime[name] = (type, props, ...rest) => {
      const isText = type === Text || type === TextInput
      return make(type, isText ? { allowFontScaling: false, ...props } : props, ...rest)
    }
  }
}

keepSizes(require('react/jsx-runtime'))
if (__DEV__) keepSizes(require('react/jsx-dev-runtime'))
