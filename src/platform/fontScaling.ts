import { Text, TextInput } from 'react-native'

type Make = (type: unknown, props: object, ...rest: unknown[]) => unknown
type Runtime = Partial<Record<'jsx' | 'jsxs' | 'jsxDEV', Make>>

/**
 * Defaults `allowFontScaling` to false on `Text` and `TextInput`, so that they ignore the system's font size. Function
 * components have no `defaultProps`, so this patches the JSX runtime.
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
