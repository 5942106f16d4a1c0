import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import type { LoopingProps } from './looping'

/** The browser's own animation. `Animated` would render the component anew for each frame. */
export function Looping({ property, frames, duration, isActive = true, style, children }: LoopingProps) {
  const box = useRef<View>(null)
  useEffect(() => {
    // Test renderers have no elements.
    const element = box.current as unknown as HTMLElement | null
    if (!isActive || !element?.animate) return
    const unit = property === 'translateX' ? 'px' : ''
    const animation = element.animate(
      frames.map(([offset, value]) =>
        property === 'opacity' ? { offset, opacity: value } : { offset, transform: `${property}(${value}${unit})` },
      ),
      { duration, iterations: Number.POSITIVE_INFINITY },
    )
    return () => animation.cancel()
  }, [property, frames, duration, isActive])

  const [, first] = frames[0] ?? []
  const atRest = property === 'opacity' ? { opacity: first } : { transform: [{ [property]: first }] }
  return (
    <View ref={box} style={[style, atRest as object]}>
      {children}
    </View>
  )
}
