import { type ComponentType, useEffect, useState } from 'react'
import { View } from 'react-native'

type Module<Props> = { default: ComponentType<Props> }

/**
 * A screen whose code loads when it is first opened, or ahead of that by `preload`. Not `React.lazy`: React keeps a
 * Suspense fallback up for at least 300 ms, however soon the code is there, and never tries a failed load again.
 */
export function lazyScreen<Props extends object>(load: () => Promise<Module<Props>>) {
  let loaded: Module<Props> | undefined
  const preload = () =>
    load().then(
      (module) => {
        loaded = module
        return { module }
      },
      (error: unknown) => ({ error }),
    )

  function LazyScreen(props: Props) {
    const [state, setState] = useState<{ module?: Module<Props>; error?: unknown }>({ module: loaded })
    // In the first render, not in an effect, which would wait until the placeholder is painted.
    const [loading] = useState(() => (loaded ? undefined : preload()))
    useEffect(() => {
      loading?.then(setState)
    }, [loading])

    // For `ScreenGuard`, whose retry mounts this again.
    if (state.error) throw state.error
    const Loaded = state.module?.default
    return Loaded ? <Loaded {...props} /> : <View aria-busy testID="screen-loading" />
  }
  return Object.assign(LazyScreen, { preload })
}
